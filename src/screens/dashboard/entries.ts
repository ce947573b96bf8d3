import './shared/launchers.ts';
import './shared/menu.ts';
import './shared/postLogin.ts';
import './shared/upi.ts';

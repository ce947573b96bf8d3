import './shared/launchers';
import './shared/menu';
import './shared/postLogin';
import './shared/upi';

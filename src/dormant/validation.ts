import './validation/fields.ts';
import './validation/password.ts';

import './listOfValues/lists.ts';
import './listOfValues/panel.ts';
import './listOfValues/requests.ts';

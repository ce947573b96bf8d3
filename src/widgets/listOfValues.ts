import './listOfValues/lists';
import './listOfValues/panel';
import './listOfValues/requests';

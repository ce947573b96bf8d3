import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { homeItems } from './shared/home';

export default (
  <Screen title="Bill payments" menu>
    {homeItems.map(({ label, detail, icon }) => (
      <ListRow key={label} icon={icon} title={label} detail={detail} run="listClick" with={[label]} />
    ))}
  </Screen>
);

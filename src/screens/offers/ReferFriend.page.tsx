import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { shareInvitation } from './ReferFriend.ts';

export default (
  <Screen
    title="Refer a friend"
    footer={
      <Button icon="share" run={shareInvitation}>
        Share
      </Button>
    }
  >
    <p>Do you like banking with Mavro? Share this invitation with your friends.</p>
    <Card>
      <p id="invitation" />
    </Card>
  </Screen>
);

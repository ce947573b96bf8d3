/*
 * Lays out the way from a kind of issue to the list of applications, one application's details and
 * the form for its bids. The view names are those that `defineViews` knows in
 * ASBAPaymentStatus.ts, where the handlers for rows and buttons are too.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { chooseKind, editclick, openApplication, proceed, withdrawissue } from './ASBAPaymentStatus.ts';
import { ApplicationDetails, ApplicationRow } from './shared/ApplicationDetails.tsx';
import { BidFields, VerifyView } from './shared/BidFields.tsx';
import { IssueKinds } from './shared/IssueKinds.tsx';

/**
 * `bidrefdetail` is filled by `chooseKind`. `changes` is the footer that `openApplication` hides
 * for an application without bids, which takes Withdraw and Edit away together.
 */
export default (
  <Screen title="Application Status">
    <View name="kinds" front>
      <IssueKinds run={chooseKind} />
    </View>
    <View name="list">
      <List
        id="bidrefdetail"
        node="ipoDetail"
        iface="eASBAIssueList"
        search="Search Bid ID"
        searchFrom={3}
        empty={<EmptyState icon="stocks" title="No applications" />}
      >
        <ApplicationRow run={openApplication} />
      </List>
    </View>
    <View
      name="details"
      footerId="changes"
      footer={
        <>
          <Button look="secondary" run={withdrawissue}>
            Withdraw
          </Button>
          <Button icon="edit" run={editclick}>
            Edit
          </Button>
        </>
      }
    >
      <ApplicationDetails />
    </View>
    <View name="form" footer={<Button run={proceed}>Save</Button>}>
      <BidFields />
    </View>
    <VerifyView />
  </Screen>
);

import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { List } from '../../kit/list/List.tsx';
import { MpinSheet } from '../../kit/mpinSheet/MpinSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { ApplicationDetails, ApplicationRow } from './shared/ApplicationDetails.tsx';
import { BidFields, VerifyView } from './shared/BidFields.tsx';
import { IssueKinds } from './shared/IssueKinds.tsx';

export default (
  <Screen title="Application Status">
    <View name="kinds" front>
      <IssueKinds run="chooseKind" />
    </View>
    <View name="list">
      <Field
        id="bidSearch"
        kind="search"
        label="Search Bid ID"
        placeholder="Enter Bid ID"
        hint="Please enter minimum 3 characters."
        on={{ input: 'bidsearch' }}
      />
      <List
        id="bidrefdetail"
        node="ipoDetail"
        iface="eASBAIssueList"
        empty={<EmptyState icon="stocks" title="No applications" />}
      >
        <ApplicationRow run="openApplication" />
      </List>
    </View>
    <View
      name="details"
      footer={
        <>
          <Button look="secondary" run="withdrawissue">
            Withdraw
          </Button>
          <Button icon="edit" run="editclick">
            Edit
          </Button>
        </>
      }
    >
      <ApplicationDetails />
    </View>
    <View name="form" footer={<Button run="proceed">Save</Button>}>
      <BidFields />
    </View>
    <VerifyView />
    <MpinSheet />
  </Screen>
);

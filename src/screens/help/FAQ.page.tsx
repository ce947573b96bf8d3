/*
 * Lays out the frequently asked questions in three categories. Each category is a list that takes
 * its entries from the part of the FAQ data named by node and repeats one template for them. An
 * answer starts out hidden, and tapping its question lets showanswer uncover it.
 */
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import type questions from './data/FAQ_en.json';
import { showanswer } from './FAQ.ts';

/**
 * The type is taken from the entries under Login but serves all three categories, so those under
 * Pins and Payments need the same Q and A.
 */
const question = fieldsOf<(typeof questions.Login)[number]>();

/** The questions of one category, named as in the data file. */
function Questions({ title, node }: { title: string; node: string }) {
  // The node is also part of the list's id, as in questionsLogin, so two categories can't share
  // one.
  return (
    <Section title={title}>
      <List id={`questions${node}`} node={node} iface="FAQ">
        <div class="question">
          <ListRow title={<Text field={question.Q} />} opens run={showanswer} />
          <p class="dispnone">
            <Text field={question.A} />
          </p>
        </div>
      </List>
    </Section>
  );
}

export default (
  <Screen title="Frequently asked questions" home={false}>
    <Questions title="Logging in" node="Login" />
    <Questions title="PINs and OTPs" node="Pins" />
    <Questions title="Payments" node="Payments" />
  </Screen>
);

import { View } from 'react-native';
import { CountedTextBox } from '@/ui_kit/fields/CountedTextBox';
import { FormTextField } from '@/ui_kit/fields/FormTextField';
import { SearchBar } from '@/ui_kit/fields/SearchBar';
import { StarRating } from '@/ui_kit/fields/StarRating';
import type { Look } from './Look';
import { WithState } from './WithState';

const column = { gap: 16, padding: 16 } as const;

type FieldProps = Parameters<typeof FormTextField>[0];

const Field = ({ value = '', ...props }: FieldProps) => (
  <WithState start={value}>
    {(text, setText) => (
      <FormTextField {...props} onChange={(report) => setText(report.text)} value={text} />
    )}
  </WithState>
);

export const fields: Look[] = [
  {
    name: 'FormTextField: empty, filled, right, wrong, refused, looked up',
    look: (
      <View style={column}>
        <Field title="first name" />
        <Field title="last name (optional)" value="Demo" />
        <Field invalidInput={false} title="email address" value="dana@sonavera.example" />
        <Field invalidInput title="new email address" value="dana@" />
        <Field
          errorMessage="This email address is already in use. Sign in, or take another one."
          title="another email address"
          value="a.rather.long.address.that.does.not.fit@sonavera.example"
        />
        <Field loading title="invitation" value="NIGHT-LISTENERS" />
      </View>
    ),
  },
  {
    name: 'FormTextField: phone number, password, user name',
    look: (
      <View style={column}>
        <Field maxLength={20} phoneNumberField title="phone number" />
        <Field
          countryCode="44"
          invalidInput={false}
          maxLength={20}
          phoneNumberField
          title="second phone number"
          value="7700900123"
        />
        <Field maxLength={20} passwordField title="password" value="sonavera-demo" />
        <Field
          errorMessage="Too short"
          maxLength={20}
          passwordField
          title="new password"
          value="sona"
        />
        <Field inputType="username" title="username" />
        <Field inputType="username" invalidInput={false} title="new username" value="dana" />
      </View>
    ),
  },
  {
    name: 'FormTextField: title of a list, description, counters',
    look: (
      <View style={column}>
        <Field
          listTitle
          maxLength={50}
          showCount
          title="Name your list"
          value="For the night bus"
        />
        <Field maxLength={120} multiline showCount title="Description" />
        <Field
          errorMessage="Leave out the address"
          maxLength={71}
          multiline
          showCount
          title="Group rules"
          value="Be kind. Spoilers only with a warning. One link a day, and no adverts. "
        />
      </View>
    ),
  },
  {
    name: 'SearchBar: as the Search tab has it, empty and filled; on its own',
    look: (
      <View style={{ paddingHorizontal: 16 }}>
        {['', 'the long way home and all that came after it'].map((start) => (
          <WithState key={start} start={start}>
            {(value, setValue) => (
              <SearchBar
                active="people"
                disableBorderWidth
                onChangeText={setValue}
                onSearchButtonPressed={() => {}}
                setBorderRadius={5}
                value={value}
              />
            )}
          </WithState>
        ))}
        <WithState start="">
          {(value, setValue) => (
            <SearchBar active="podcasts" onChangeText={setValue} value={value} />
          )}
        </WithState>
      </View>
    ),
  },
  {
    name: 'CountedTextBox: empty, filled',
    look: (
      <View style={column}>
        {['', 'I missed my stop because of it. Twice.\n\nStart with the second episode.'].map(
          (start) => (
            <WithState key={start} start={start}>
              {(value, setValue) => (
                <CountedTextBox
                  maxLength={400}
                  onChange={setValue}
                  placeholder="What did you think of this episode"
                  value={value}
                />
              )}
            </WithState>
          ),
        )}
      </View>
    ),
  },
  {
    name: 'StarRating: of the review form, a composer, a post',
    look: (
      <View style={column}>
        <WithState start={0}>
          {(rating, setRating) => <StarRating onPress={setRating} rating={rating} />}
        </WithState>
        <WithState start={4}>
          {(rating, setRating) => (
            <StarRating onPress={setRating} rating={rating} starPadding={26} starSize={0.61} />
          )}
        </WithState>
        <StarRating disabled rating={2.5} starSize={0.3} />
      </View>
    ),
  },
];

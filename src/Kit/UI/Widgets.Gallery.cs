/*
 * Supplies four gallery pictures, each pairing a name with a factory for the element to draw and,
 * for two of them, a Then step that brings the element into the state to be shown. The chat list
 * is built from Message rows whose side is fixed when they are made and whose content is set later
 * by Show. Its data is computed from the row index alone, so the same row looks the same in each
 * run.
 */
using Zarn.Gallery;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.UI;

/// <summary>Pictures of widgets that are too small or too long for <see cref="KitPictures"/>.</summary>
internal sealed class WidgetPictures : IPictures
{
    /// <summary>
    /// The samples exercise the cases of UrlExtensions.Linkify. A full stop that ends a word ends
    /// an address too, a bracket opened before an address closes it only after its inner pair, and
    /// ftp stays plain text because only http and https match.
    /// </summary>
    private static readonly string[] _messages =
    [
        "Kick-off in ten minutes. Line-ups in?",
        "The odds are all here: https://zarn.game/packs/odds. Read them before you buy <b>anything</b>.",
        "And the scoring rules (http://zarn.game/rules_(short)).",
        "No link: ftp://files.example, [coins] and \\ stay as they are.",
        "Quintero is questionable, so I went with Holloway at tight end and a kicker from the late game. If he sits, the bench has to do it, and then we will see what the coach booster is worth in the fourth quarter.",
    ];

    /// <summary>
    /// Then casts or searches what the factory returned, so it has to change along with List and
    /// Weeks. Row 49,998 is someone else's (remainder 0 by 3), and 50,000 is the player's own
    /// (remainder 2).
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("list", List) { Size = new(1080, 1400), AlsoLight = true, Then = static (_, list) => ((RowList)list).JumpTo(49_998, immediately: true) },
        new("weeks", Weeks) { Size = new(1080, 1400), AlsoLight = true, Then = static (_, screen) => screen.Find<DropdownCustom>()!.Show() },
        new("now-and-next", NowAndNexts) { Size = new(1080, 240), AlsoLight = true },
        new("texts-with-tags", TaggedTexts) { Size = new(1080, 400), AlsoLight = true },
    ];

    private static RowList List() => new()
    {
        Place = Place.Fill(),
        Gap = 24,
        Make = static kind => new Message(isOwn: kind == 1),
        KindOf = static index => index % 3 == 2 ? 1 : 0,
        Fill = static (view, index) => ((Message)view).Show(index),
        Count = 100_000,
    };

    private static Element Weeks()
    {
        DropdownCustom weeks = new() { Place = Place.At(40, 120) };
        DateTime first = new(2026, 9, 10, 0, 0, 0, DateTimeKind.Utc);
        // Each option's position and value are the same number, counted from 0, while its text
        // counts from 1. Selecting 14 therefore shows week 15, which starts 98 days after the
        // first.
        weeks.AddOptions(Enumerable.Range(0, 22).Select(week => new DropdownCustom.OptionData(
            Texts.EventView_Week(week + 1), DateLocalizationHelper.FormatDate(first.AddDays(7 * week), DateFormat.Medium), week)));
        weeks.SetValueWithoutNotify(14);
        return new Element { Place = Place.Fill(), Children = [weeks] };
    }

    private static Row NowAndNexts() => new()
    {
        Place = Place.Fill(40),
        Gap = 120,
        Children =
        [
            new NowAndNext(TextData.Value(15), TextData.Value(30)),
            new NowAndNext(TextData.Value(3), TextData.Value(4), TextStyle.Title),
        ],
    };

    private static Column TaggedTexts()
    {
        // A LocalizedText turns its text into markup in its constructor already, so the colour
        // tags are published before the first one is made.
        TextColorTags.Publish();
        CountDownToAction countdown = new(static left => TextData.Markup("The offer ends in [VALUE] s").With("[VALUE]", left), TextStyle.Head);
        countdown.SetCountDown(90);
        return new Column
        {
            Place = Place.Fill(40),
            Gap = 48,
            Children =
            [
                new LocalizedText(TextData.Markup("Only [c_Negative]2[/c] left, [c_Positive]+15%[/c] on [c_Legendary]Legendary[/c] cards"), TextStyle.Lead),
                new LocalizedText(TextData.Markup("Win 1,200 [coins], 40 [diamonds], 25 [adrenaline], 300 [dust] and 2 [slots]"), TextStyle.Lead),
                countdown,
            ],
        };
    }

    private sealed class Message : Row
    {
        private const float WidestBubble = 780;

        private readonly Headshot _sender = new(72);
        private readonly Label _text = new(TextStyle.Body) { Color = Palette.TextDiamond1, MaxLines = Label.AnyNumber };

        public Message(bool isOwn)
        {
            Padding = new Insets(40, 0);
            Gap = 24;
            Across = Align.Start;
            // An own message leaves the headshot out of its children. Show still fills it, which
            // has no visible effect.
            if (isOwn)
                Along = Align.End;
            else
                Children.Add(_sender);
            Column texts = new() { Padding = new Insets(28, 20), Most = new(WidestBubble, float.PositiveInfinity), Children = [_text] };
            Children.Add(new Bubble(isOwn ? Palette.Default_3 : Palette.Default_2, texts));
        }

        /// <summary>
        /// Can be called again for another index, since it replaces both the sender and the text.
        /// Linkify returns markup with the rest escaped, so its result has to go to Markup.
        /// </summary>
        public void Show(int index)
        {
            TeamLook[] teams = [TeamExamples.Kites, TeamExamples.Pitmasters, TeamExamples.Dealers];
            _sender.Show(Guid.Empty, new Kit(teams[index % teams.Length]), $"{index % 100}");
            _text.Markup = UrlExtensions.Linkify(_messages[index % _messages.Length], out _);
        }
    }

    private sealed class Bubble : Box
    {
        public Bubble(ColorSetting fill, Element texts) : base(fill, radius: 16) => Children = [texts];
    }
}

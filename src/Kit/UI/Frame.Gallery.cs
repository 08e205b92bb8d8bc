/*
 * Builds sample screens from the kit's own elements and lists them as named pictures. All hands
 * over the builder methods themselves, not finished elements, so a tree comes into being only when
 * its builder is called. The builders share no state and take no input; each call returns a new
 * tree with fixed sample content, and one picture changes its tree afterwards through Then.
 * Buttons and bars get empty actions, because nothing has to happen on a press.
 */
using Material.Icons;
using Zarn.Gallery;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

using static Zarn.UI.KitPictures;

namespace Zarn.UI;

/// <summary>Pictures of the frame of a screen: bars, pages, sheets and the like in their places.</summary>
internal sealed class FramePictures : IPictures
{
    /// <summary>
    /// The list is made anew on each read. The first two entries share a builder and differ in Size
    /// and AlsoLight. In the news picture, ElementAt counts from 0, so it opens the second row, the
    /// one with "2 days"; with fewer than two rows it would throw.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("frame-menu", OverlayPictures.Menu) { AlsoLight = true },
        new("frame-menu-wide", OverlayPictures.Menu) { Size = new(1440, 1920) },
        new("frame-settings", Settings) { AlsoLight = true },
        new("frame-levels", Levels) { AlsoLight = true },
        new("frame-event", Event) { AlsoLight = true },
        new("frame-news", News) { AlsoLight = true, Then = (_, news) => news.FindAll<FoldingRow>().ElementAt(1).Opened = true },
    ];

    /// <summary>
    /// The rows differ on purpose in their state: switched on or off, opened, the player's own, not
    /// pressable. The tabs and chips below have fixed positions outside the Column, so a row added
    /// or made higher doesn't push them down and may run into the tabs at 1100.
    /// </summary>
    private static Element Settings() => new()
    {
        Place = Place.Fill(),
        Children =
        [
            new ScreenBar(Word("Settings"), () => { }) { Right = [new IconButton(MaterialIconKind.Cog) { Badge = Badge.Dot }] },
            new SegmentedTabs(Word("Gameplay"), Word("Profile"), Word("Legal"), Word("About")) { Position = new(0, 144) },
            new Column
            {
                Place = Place.Top(272),
                Children =
                [
                    new ListRow(Word("Sound effects")) { Height = 128, Icon = MaterialIconKind.VolumeHigh, Right = [new SliderToggle(true)] },
                    new ListRow(Word("Music")) { Height = 128, Icon = MaterialIconKind.MusicNote, Right = [new SliderToggle()] },
                    new ListRow(Word("Haptic feedback")) { Height = 128, Icon = MaterialIconKind.Vibrate, Right = [new SliderToggle(true)], Opened = true },
                    new ListRow(Word("Juno"), Word("Level 14")) { Picture = new AvatarFrame(88) { Level = 14 }, IsOwn = true, LeadsOn = true },
                    new ListRow(Word("A row that can't be pressed"), Word("Switched off")) { Interactable = false, LeadsOn = true },
                ],
            },
            Difficulties(),
            new FilterChips(Word("English"), Word("Français"), Word("Deutsch"), Word("Español"), Word("Português")) { Position = new(0, 1300), Height = 88 },
        ],
    };

    private static SegmentedTabs Difficulties()
    {
        // The factory method creates the tabs, so the position is set afterwards and not in an
        // initialiser.
        SegmentedTabs tabs = SegmentedTabs.OfDifficulties(1, 2, 3, 4);
        tabs.Position = new(0, 1100);
        return tabs.On(3);
    }

    private static Column Levels() => new()
    {
        Place = Place.Top(100),
        Children =
        [
            .. Enumerable.Range(0, 8).Select(i =>
            {
                LadderStep step = new();
                // Rows run from the highest level down. For i = 0 to 2 these are levels 18 to 16,
                // still ahead; i = 3 is level 15 with 4600 - 1200 = 3400, the next one; i = 4 to 7
                // are levels 14 to 11, reached, ending at 1800. Only the top row, level 18, counts
                // as the last level.
                step.Show(18 - i, 4600 - 400 * i, i switch { < 3 => StepState.Ahead, 3 => StepState.Next, _ => StepState.Reached },
                    new Rewards(new Reward(Coins, 1200), new Reward(Pack(75), 2)), isLastLevel: i == 0);
                return step;
            }),
        ],
    };

    /// <summary>
    /// Each row gets a function that builds its content, so every call makes a separate Column and
    /// no element is shared between rows. The twelve rows differ only in the number of days, 1 to
    /// 12.
    /// </summary>
    private static Element News() => new()
    {
        Place = Place.Fill(),
        Children =
        [
            new ScrollView
            {
                // The bar height here and the one given to ListEnd below belong together; change
                // both or neither.
                Place = Place.Fill(0, 128, 0, TabBar.BarHeight),
                Content = new Column
                {
                    Children =
                    [
                        .. Enumerable.Range(1, 12).Select(i => new FoldingRow(Word($"Okonkwo cleared for Thursday, {i} days after his injury"), Word("Today, 2:15 PM"),
                            () => new Column
                            {
                                Padding = new Insets(164, 0, 40, 48),
                                Children = [new LocalizedText(Texts.Consent_YourChoices_Intro, TextStyle.Body, Palette.TextDiamond2) { MaxLines = Label.AnyNumber }],
                            })
                            { Picture = new AvatarFrame(96) }),
                    ],
                },
            },
            new ListEnd(TabBar.BarHeight),
        ],
    };

    /// <summary>
    /// The countdown's end is reckoned from the server time at the moment of building, so it starts
    /// with 60 hours, or two and a half days, whenever the picture is made. A fixed date would run
    /// out.
    /// </summary>
    private static Element Event() => new()
    {
        Place = Place.Fill(),
        Children =
        [
            new ScreenBar(Texts.EventDetail_PrizePool, () => { }, MaterialIconKind.Close),
            new Column
            {
                Place = Place.Top(200),
                Gap = 80,
                Children =
                [
                    new Row
                    {
                        // The Column around it sets no padding, so each Row brings its own 40 at
                        // the sides.
                        Padding = new Insets(40, 0),
                        Gap = 64,
                        Children =
                        [
                            new Figure(Word("$50,000"), Texts.EventDetail_SalaryCap, TextStyle.Score),
                            new Figure(Word("5 + 2"), Texts.EventDetail_ActiveAndBench, TextStyle.Score),
                        ],
                    },
                    new SectionHeader(Texts.Limited_Offer_Reset_Time, new Countdown(TimeUtils.ServerTime().AddHours(60))),
                    new SectionHeader(Texts.EventDetail_ScoreTargets, new Link(Texts.EventDetail_PrizePool), TextStyle.Lead),
                    new Row
                    {
                        Padding = new Insets(40, 0),
                        Gap = 16,
                        Children =
                        [
                            new Tag(Word("Activated")), new Tag(Word("$52,800 left"), TagKind.Good), new Tag(Word("+25% 4:10"), TagKind.Boost, MaterialIconKind.LightningBolt),
                            new Tag(Word("Red zone"), TagKind.Alarm), new Tag(Word("Top 5"), TagKind.Lit),
                        ],
                    },
                ],
            },
            new FootButtons(new Button(Texts.EventDetail_Unregister, size: ButtonSize.Main), new Button(Texts.EventDetail_EditLineUp, ButtonKind.Primary, ButtonSize.Main) { Interactable = false })
            {
                // Stands together with the switched-off primary button, so the picture shows the
                // foot with both.
                Notice = Texts.EventDetail_CantJoin_Description,
            },
        ],
    };
}

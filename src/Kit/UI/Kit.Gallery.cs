/*
 * Fills one tall gallery picture with widgets in titled sections, so that they can be compared.
 * Sheet builds the tree: Section puts a title over its parts, Line sets widgets side by side, and
 * small helpers bring a widget into a state such as pressed, disabled or wrong. KitPictureTools
 * adds On, which switches a bar to one of its entries in the middle of an expression. After the
 * sheet is built, the picture's last step focuses one text field.
 */
using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.UI.Avatars;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.UI;

/// <summary>Pictures with most widgets side by side.</summary>
internal sealed class KitPictures : IPictures
{
    internal static readonly CurrencySymbol Coins = new(MaterialIconKind.CircleMultiple, Palette.Soft, 0) { Unit = Texts.Shop_Coins };
    internal static readonly CurrencySymbol Diamonds = new(MaterialIconKind.DiamondStone, Palette.Hard, 1) { Unit = Texts.Shop_Diamonds };
    internal static readonly CurrencySymbol Adrenaline = new(MaterialIconKind.LightningBolt, Palette.Adrenaline, 2) { Unit = Texts.Shop_Adrenaline };

    /// <summary>
    /// Sheet is passed as a method, so the gallery decides when to build it. The last step finds
    /// the field by the name Focused, which Sheet gives to a TextField; if the name is dropped or
    /// moves to a widget of another type, this step fails.
    /// </summary>
    public IEnumerable<Picture> All => [new("kit", Sheet) { Size = new(1080, 5080), AlsoLight = true, Then = (_, sheet) => ((TextField)sheet.Find("Focused")!).Focus() }];

    /// <summary>A text that only the pictures have, in the picture's language.</summary>
    internal static TextData Word(string text) =>
        TextData.Literal(LocalizationDB.ActiveTextLanguage == LongWords.Language ? LongWords.Stretch(text) : text);

    internal static Pack Pack(float width) => new(new PackLook(Foil.Silver, new LeagueBand()), width);

    /// <summary>
    /// The cloth must be a valid index into PennantCatalog.Cloths; the sheet asks for 6, so the
    /// catalogue needs at least seven.
    /// </summary>
    internal static Pennant Pennant(string picture, int cloth, float height) => new(new PennantLook(picture, PennantCatalog.MainTint(PennantCatalog.Cloths[cloth])), height);

    /// <summary>
    /// Some values are chosen to fall between two steps: the score of 96.4 is past bronze at 80 and
    /// short of silver at 110. The countdown ends 2.2433 hours after the server's time, so it
    /// starts near 2 h 14 min 35 s whenever the sheet is built. Labels that aren't in Texts go
    /// through Word, which stretches them in the language of long words; section titles and the
    /// contents of text fields stay as they are.
    /// </summary>
    private static Column Sheet() => new()
    {
        Place = Place.Fill(40, 54, 40, 0),
        Gap = 88,
        Children =
        [
            Section("Buttons",
                Line(
                    new Button(Word("Register"), ButtonKind.Primary),
                    Pressed(new Button(Word("Pressed"), ButtonKind.Primary)),
                    Off(new Button(Word("Disabled"), ButtonKind.Primary))),
                Line(new Button(Word("Edit")), Pressed(new Button(Word("Pressed"))), Off(new Button(Word("Disabled")))),
                Line(new Button(Word("Not now"), ButtonKind.Quiet), new Button(Word("Delete"), ButtonKind.Destructive), IconButtons())),
            Section("Where you are is lit",
                new SegmentedTabs(Texts.Events_Upcoming, Texts.Events_MyEvents, Texts.Events_Past) { Padding = 0 }.On(1),
                new FilterChips(Chip.Positions(Word("All"), Word("QB"), Word("RB"), Word("WR"), Word("TE"), Word("K"))) { Padding = 0 }.On(1),
                new FilterChips(Word("All"), Word("Public"), Word("On request")) { Padding = 0 },
                new FilterChips([new Chip(Word("All"), 0) { Count = 97 }, .. Enum.GetValues<CardKind>().Take(4).Select(Kind)]) { Padding = 0 },
                new ScrollView { Height = 96, Sideways = true, UpAndDown = false, Content = Teams() }),
            Section("Fields and switches",
                Line(new TextField(Word("Club name")), new TextField { Text = "Night Shift", Name = "Focused" }),
                Line(Wrong(), Line(new SliderToggle(true), new SliderToggle(), new Slider(0.6f))),
                Line(new Toggle(true), new Toggle())),
            Section("Counting and filling up",
                Line(
                    Line(new Medal(MedalMetal.Bronze, 88), new Medal(MedalMetal.Silver, 88), new Medal(MedalMetal.Gold, 88), new Medal(MedalMetal.Silver, 88, isReached: false)),
                    Line([.. Enum.GetValues<CardKind>().Take(4).Select(kind => new RarityBadge(kind, 72)), new RarityBadge(CardKind.Premium, 72) { IsFilled = false }])),
                new ScoreBar((MedalMetal.Bronze, 80), (MedalMetal.Silver, 110), (MedalMetal.Gold, 140)) { Score = 96.4f },
                new ProgressBar(0.4f),
                new ProgressBar(1) { Limit = 0.95f },
                Line(new Difficulty(1), new Difficulty(2), new Difficulty(3), new Difficulty(4))),
            Section("Money, packs, tiles",
                Line(
                    new Tile(new Pack(PackLook.Dynasty(new TeamBand(TeamExamples.Kites), 8), 168), Word("Dynasty"), new Prices(new Price(Coins, 14500), new Price(Diamonds, 700))) { Flag = Texts.Shop_BestOffer },
                    new Tile(new Pack(PackLook.ClassicPlus(new WordBand("QB"), 5), 168), Word("Classic Plus"), new Prices(new Price(Coins, 1500), new Price(Diamonds, 75))) { InRowWithFlag = true },
                    new Tile(new Pack(PackLook.Classic(new LeagueBand(), 4), 168), Word("Classic"), new Price(Word("$2.99")) { Old = Word("$4.99") }) { InRowWithFlag = true }),
                Line(
                    new Tile(new Heap(Good.Diamonds, 1, OnLight: true), Word("80"), new Price(Word("$0.99"))),
                    new Tile(new Heap(Good.Diamonds, 3, OnLight: true), Word("1,000"), new Price(Word("$7.99"))) { Flag = Texts.Shop_BestOffer },
                    new Tile(Pack(168), Word("Classic Plus"), new Price(Diamonds, 75)) { IsAvailable = false }),
                new Notice(Word("You are 360 diamonds short.")),
                Line(new PriceButton(Coins, 12000, ButtonKind.Primary), new PriceButton(Diamonds, 700) { CanPay = false }, new PriceButton(Word("$4.99"))),
                new Rewards(new Reward(Pack(75), 2), new Reward(Diamonds, 40), new Reward(Coins, 1800), new Reward(Adrenaline, 20))),
            Section("Rows and panels",
                new ListRow(Word("Downpour"), Word("Petrichor Park, Seattle"))
                {
                    Margin = 0, Picture = new Art(new TeamBadge(TeamExamples.Trolleys), 88), LeadsOn = true, Right = [new Countdown(TimeUtils.ServerTime().AddHours(2.2433))],
                },
                new ListRow(Word("R. Quintero"), Word("QB · Pitmasters")) { Margin = 0, Picture = new Art(new Portrait(new Kit(TeamExamples.Pitmasters), "9"), 88), Right = [new LocalizedText(Word("24.6"), TextStyle.Title)] },
                new ListRow(Word("Night Shift"), Word("A club of ten managers")) { Margin = 0, Picture = Pennant("ghost", cloth: 6, height: 72), Right = [new OutOf(9, 10)] },
                new ListRow(Word("TouchdownTilda"), Word("Level 24")) { Margin = 0, Picture = new AvatarFrame(88, new Art(new TeamAvatar(TeamExamples.Lightkeepers, 3), 88)), LeadsOn = true },
                new Panel
                {
                    Padding = 0,
                    Children = [new ListRow(Word("Almost full"), Word("Make room before you open packs.")) { Height = 128, Margin = 32, Right = [new Button(Word("Buy slots"), size: ButtonSize.Small)] }],
                }),
            Section("Nothing, waiting, broken",
                Line(
                    In(new EmptyState(MaterialIconKind.Stadium, Word("No events yet"), new Button(Word("See upcoming"), size: ButtonSize.Small))),
                    In(Lamps.InRow()),
                    In(new BrokenState(() => { })))),
        ],
    };

    private static Column Section(string title, params ReadOnlySpan<Element> parts)
    {
        Column column = new() { Gap = 24, Children = [new Label(title, TextStyle.Head, Palette.TextDiamond1), .. parts] };
        return column;
    }

    private static Row Line(params ReadOnlySpan<Element> parts)
    {
        Row row = new() { Gap = 24, Children = [.. parts] };
        // Overwrites the Grow of each part, so a value set in the sheet is lost. The types named
        // here get 0 and don't stretch, the others get 1. A nested Line is a Row and gets 1, so
        // the medals and the badges share the width.
        foreach (Element part in row.Children)
            part.Grow = part is Difficulty or TwoWayButton or Tile or Medal or RarityBadge ? 0 : 1;
        return row;
    }

    private static Element In(Element part) => new() { Height = 320, Children = [part] };

    /// <summary>
    /// The numbers follow the 0 of the chip for everything. The shift halves the count from one
    /// value to the next, as in 61 &gt;&gt; 1 = 30 and 61 &gt;&gt; 2 = 15, and Unique shows a chip
    /// with a count of 0.
    /// </summary>
    private static Chip Kind(CardKind kind) => new(new RarityBadge(kind, 44), 1 + (int)kind) { Count = kind == CardKind.Unique ? 0 : 61 >> (int)kind };

    /// <summary>
    /// The badges alone take 16 × 72 = 1152 units, more than the sheet's 1080, so the view around
    /// them has something to scroll. The remainder starts the teams again if there are fewer than
    /// 16, while i stays distinct. TeamExamples.All mustn't be empty.
    /// </summary>
    private static FilterChips Teams() => new(Enumerable.Range(0, 16).Select(i => new Chip(new Art(new TeamBadge(TeamExamples.All[i % TeamExamples.All.Count]), 72), i))) { Padding = 0, Height = 96 };

    /// <summary>
    /// Built without Line, so the buttons keep their own Grow; the row itself gets 1 from the Line
    /// that takes it in.
    /// </summary>
    private static Row IconButtons() => new()
    {
        Gap = 24,
        Along = Align.Centre,
        Children = [new IconButton(MaterialIconKind.Magnify), new IconButton(MaterialIconKind.TuneVariant, IconButtonGround.Alone), new IconButton(MaterialIconKind.Bell) { Badge = 3 }],
    };

    private static FormField Wrong()
    {
        FormField field = new(new TextField { Text = "Al" });
        // Set directly, without a check being run here. The text has two letters, so it suits the
        // message.
        field.Error = Word("Use 3 to 15 letters or digits.");
        return field;
    }

    private static Pressable Pressed(Pressable control)
    {
        control.Pressed += static () => { };
        // No release follows here, so the control is still held down when the picture is drawn.
        control.PointerDown(new PointerEvent());
        return control;
    }

    private static Element Off(Element control)
    {
        // Set on the finished widget, which is then returned, so the call can wrap a widget inside
        // the tree.
        control.Interactable = false;
        return control;
    }
}

internal static class KitPictureTools
{
    /// <summary>
    /// Switches through the bar's own OnSwapToMenu and returns the bar in its own type, so that the
    /// call can follow an initialiser inside the tree.
    /// </summary>
    public static T On<T>(this T bar, int index) where T : NavBar
    {
        bar.OnSwapToMenu(index);
        return bar;
    }
}

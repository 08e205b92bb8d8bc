/*
 * Builds one tall picture that shows most of the kit's controls in fixed states. All names the
 * picture and passes Sheet as its builder; Sheet stacks sections, and a section holds single
 * controls or lines of them side by side. Helpers such as Pressed, Off and On put a control into a
 * state and return the same control, so they can be nested right inside the lists of children.
 * Word and Drawing stand in for texts and artwork.
 */
using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Gallery;
using Zarn.Localisation;
using Zarn.UI.Colors;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.UI;

/// <summary>Most of the kit side by side, in the order of the design's own sheet.</summary>
internal sealed class KitPictures : IPictures
{
    internal static readonly CurrencySymbol Coins = new(MaterialIconKind.CircleMultiple, Palette.Soft, 0);
    internal static readonly CurrencySymbol Diamonds = new(MaterialIconKind.DiamondStone, Palette.Hard, 1);
    internal static readonly CurrencySymbol Adrenaline = new(MaterialIconKind.LightningBolt, Palette.Adrenaline, 2);

    /// <summary>
    /// Focus is given in Then, once the sheet exists. The field is looked up by name, so "Focused"
    /// must stay the same here and in Sheet, and the element must remain a TextField.
    /// </summary>
    public IEnumerable<Picture> All => [new("kit", Sheet) { Size = new(1080, 3960), AlsoLight = true, Then = (_, sheet) => ((TextField)sheet.Find("Focused")!).Focus() }];

    /// <summary>A text that only stands here, in the language of the picture.</summary>
    internal static TextData Word(string text) =>
        TextData.Literal(LocalizationDB.ActiveTextLanguage == LongWords.Language ? LongWords.Stretch(text) : text);

    /// <summary>Stands for a drawing that comes from elsewhere.</summary>
    internal static Element Drawing(float width, float height) => new Box(Palette.Default_4, radius: 12) { Width = width, Height = height };

    /// <summary>
    /// Makes new controls at each call, since the helpers change the state of the ones they get.
    /// Word reads the active language while the sheet is being built, so the language must be set
    /// before. The countdown runs from the current time: 2.2433 hours are about 2 hours, 14 minutes
    /// and 35 seconds.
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
                new FilterChips(Word("All"), Word("QB"), Word("RB"), Word("WR"), Word("TE"), Word("K")) { Padding = 0 }.On(1)),
            Section("Fields and switches",
                Line(new TextField(Word("Club name")), new TextField { Text = "Night Shift", Name = "Focused" }),
                Line(Wrong(), Line(new SliderToggle(true), new SliderToggle(), new Slider(0.6f))),
                Line(new Toggle(true), new Toggle())),
            Section("Counting and filling up",
                new ProgressBar(0.4f),
                new ProgressBar(1) { Limit = 0.95f },
                Line(new Difficulty(1), new Difficulty(2), new Difficulty(3), new Difficulty(4))),
            Section("Money, packs, tiles",
                Line(
                    new Tile(Drawing(168, 232), Word("Dynasty"), new Prices(new Price(Coins, 14500), new Price(Diamonds, 700))) { Flag = Texts.Shop_BestOffer },
                    new Tile(Drawing(168, 232), Word("Classic Plus"), new Prices(new Price(Coins, 1500), new Price(Diamonds, 75))) { InRowWithFlag = true },
                    new Tile(Drawing(168, 232), Word("Classic"), new Price(Word("$2.99")) { Old = Word("$4.99") }) { InRowWithFlag = true }),
                new Notice(Word("You are 360 diamonds short.")),
                Line(new PriceButton(Coins, 12000, ButtonKind.Primary), new PriceButton(Diamonds, 700) { CanPay = false }, new PriceButton(Word("$4.99"))),
                new Rewards(new Reward(Drawing(75, 104), 2), new Reward(Diamonds, 40), new Reward(Coins, 1800), new Reward(Adrenaline, 20))),
            Section("Rows",
                new ListRow(Word("Downpour"), Word("Petrichor Park, Seattle"))
                {
                    Margin = 0, Picture = Drawing(88, 88), LeadsOn = true, Right = [new Countdown(DateTime.UtcNow.AddHours(2.2433))],
                },
                new ListRow(Word("R. Quintero"), Word("QB · Pitmasters")) { Margin = 0, Picture = new AvatarFrame(88), Right = [new LocalizedText(Word("24.6"), TextStyle.Title)] }),
            Section("Nothing, waiting, broken",
                Line(
                    In(new EmptyState(MaterialIconKind.Stadium, Word("No events yet"), new Button(Word("See upcoming"), size: ButtonSize.Small))),
                    In(Lamps.InRow()),
                    In(new BrokenState(() => { })))),
        ],
    };

    /// <summary>
    /// The title goes in as it is, without Word, so headings keep their length when the other texts
    /// are stretched for the long language.
    /// </summary>
    private static Column Section(string title, params ReadOnlySpan<Element> parts)
    {
        Column column = new() { Gap = 24, Children = [new Label(title, TextStyle.Head, Palette.TextDiamond1), .. parts] };
        return column;
    }

    /// <summary>
    /// Lays parts side by side. A line can be a part of another line, as with the switches beside
    /// the faulty field.
    /// </summary>
    private static Row Line(params ReadOnlySpan<Element> parts)
    {
        Row row = new() { Gap = 24, Children = [.. parts] };
        // Difficulty, TwoWayButton and Tile get 0 so that they aren't stretched; other parts,
        // nested rows included, get 1 and share the width. This overwrites any Grow that a part
        // had before.
        foreach (Element part in row.Children) part.Grow = part is Difficulty or TwoWayButton or Tile ? 0 : 1;
        return row;
    }

    /// <summary>
    /// The fixed height gives the empty, waiting and broken states boxes of equal size to fill.
    /// </summary>
    private static Element In(Element part) => new() { Height = 320, Children = [part] };

    /// <summary>
    /// The three buttons go into their line as one part. That row grows, and centring keeps the
    /// buttons together in the middle of it.
    /// </summary>
    private static Row IconButtons() => new()
    {
        Gap = 24,
        Along = Align.Centre,
        Children = [new IconButton(MaterialIconKind.Magnify), new IconButton(MaterialIconKind.TuneVariant, IconButtonGround.Alone), new IconButton(MaterialIconKind.Bell) { Badge = 3 }],
    };

    /// <summary>
    /// The error is set by hand and no check runs. "Al" has 2 characters, one fewer than the
    /// message asks for, so text and message must be changed together.
    /// </summary>
    private static FormField Wrong()
    {
        FormField field = new(new TextField { Text = "Al" });
        field.Error = Word("Use 3 to 15 letters or digits.");
        return field;
    }

    /// <summary>
    /// Sends a pointer down with no matching up, so the control is still pressed when the picture
    /// is drawn.
    /// </summary>
    private static Pressable Pressed(Pressable control)
    {
        control.PointerDown(new PointerEvent());
        return control;
    }

    /// <summary>
    /// Changes the control it is given and returns it as a plain Element, which is enough for a
    /// child of a line.
    /// </summary>
    private static Element Off(Element control)
    {
        control.Interactable = false;
        return control;
    }
}

internal static class KitPictureTools
{
    /// <summary>
    /// Chooses an entry through the bar's own OnSwapToMenu. It returns T and not NavBar, so the
    /// call can follow an object initializer and the bar keeps its type.
    /// </summary>
    public static T On<T>(this T bar, int index) where T : NavBar
    {
        bar.OnSwapToMenu(index);
        return bar;
    }
}

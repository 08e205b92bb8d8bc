/*
 * Builds two gallery pictures that show buttons in five states. InEveryState calls a factory once
 * per entry of _states, gives each new button an empty action through Live, and lets the state
 * function change or wrap it. One picture repeats the button kinds and a few controls on three
 * grounds; the other gathers further controls on a single ground. Ground and WithRing are columns
 * that add only drawing, a background and a focus ring.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Gallery;
using Zarn.UI.Avatars;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

using static Zarn.UI.KitPictures;

namespace Zarn.UI.Buttons;

/// <summary>Pictures of all buttons in each state: at rest, pointed at, pressed, disabled, and with the keyboard's focus.</summary>
internal sealed class ButtonPictures : IPictures
{
    /// <summary>
    /// The order here is the order from left to right in a row. Each function returns the element
    /// to place: the button itself, or a wrapper around it for the keyboard's focus.
    /// </summary>
    private static readonly Func<ButtonBase, Element>[] _states = [static button => button, PointedAt, Pressed, Disabled, ByKeyboard];

    public IEnumerable<Picture> All =>
    [
        new("button", OnEveryGround) { Size = new(1080, 2520), AlsoLight = true },
        new("button-others", Others) { Size = new(1080, 2106), AlsoLight = true },
    ];

    /// <summary>
    /// Four kinds and three other controls make seven rows on each ground, 21 in all. A new
    /// ButtonKind adds three rows, while the picture's height of 2520 is fixed.
    /// </summary>
    private static Column OnEveryGround() => new()
    {
        Place = Place.Fill(),
        Children =
        [
            .. new ColorSetting[] { Palette.BackGround, Palette.Default_1, Palette.Default_2 }.Select(static ground => new Ground(ground)
            {
                Children =
                [
                    .. Enum.GetValues<ButtonKind>().Select(static kind => InEveryState(() => new Button(Texts.Popup_Ok, kind))),
                    InEveryState(static () => new IconButton(MaterialIconKind.TuneVariant, IconButtonGround.Alone)),
                    InEveryState(static () => new SliderToggle()),
                    InEveryState(static () => new Slider(0.5f) { Width = 184 }),
                ],
            }),
        ],
    };

    /// <summary>
    /// The list rows bypass InEveryState: their five states are children of the column itself, one
    /// below the other, so each can run from edge to edge.
    /// </summary>
    private static Ground Others() => new(Palette.BackGround)
    {
        Place = Place.Fill(),
        Children =
        [
            InEveryState(static () => new IconButton(MaterialIconKind.Bell) { Badge = 3 }),
            InEveryState(static () => new IconButton(MaterialIconKind.Close, IconButtonGround.OverPicture)),
            InEveryState(static () => new Chip(Word("QB"), 0)),
            InEveryState(static () => new SegmentedTab(Word("Past"), 0) { Width = 184, Height = 96 }),
            InEveryState(static () => new TabBarButton(MaterialIconKind.Cards, Word("Shop"), 0) { Width = 184, Height = 152 }),
            InEveryState(static () => new Link(Word("More"))),
            InEveryState(static () => new Toggle(true)),
            InEveryState(static () => new Balance(Coins) { Amount = 900 }),
            InEveryState(static () => new PictureButton(new AvatarFrame(88), 44) { Width = 88, Height = 88 }),
            InEveryState(static () => new TeamField(TeamExamples.Trolleys, "Here") { Width = 168 }),
            InEveryState(static () => new Tile(new Art(new TeamBadge(TeamExamples.Kites), 88), Word("Kites")) { Width = 176 }),
            .. _states.Select(static state => state(Live(new ListRow(Word("Row"), Word("From edge to edge")) { Height = 112, LeadsOn = true }))),
        ],
    };

    /// <summary>
    /// Takes a factory because each state changes its button, so five separate ones are needed.
    /// Live comes before the state, as only a button that reacts sinks when pressed.
    /// </summary>
    private static Row InEveryState(Func<ButtonBase> make) => new()
    {
        Gap = 32,
        Padding = new Insets(40, 0),
        Children = [.. _states.Select(state => new Row { Grow = 1, Along = Align.Centre, Children = [state(Live(make()))] })],
    };

    /// <summary>Gives a button an action, because one without an action doesn't react to the pointer.</summary>
    private static T Live<T>(T button) where T : ButtonBase
    {
        button.Pressed += static () => { };
        return button;
    }

    private static ButtonBase PointedAt(ButtonBase button)
    {
        button.PointedAt(true);
        return button;
    }

    private static ButtonBase Pressed(ButtonBase button)
    {
        // The button hasn't been drawn yet, so AnswerHand sets the full depth at once instead of
        // starting an animation that the picture would catch halfway.
        button.PointerDown(new PointerEvent());
        return button;
    }

    private static ButtonBase Disabled(ButtonBase button)
    {
        button.Interactable = false;
        return button;
    }

    private static WithRing ByKeyboard(ButtonBase button) => new WithRing(button);

    private sealed class Ground : Column
    {
        private readonly ColorSetting _color;

        public Ground(ColorSetting color)
        {
            _color = color;
            Padding = new Insets(0, 24);
            Gap = 20;
        }

        protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(_color));
    }

    /// <summary>Draws the focus ring on all buttons at once, though only one can really have the focus.</summary>
    private sealed class WithRing : Column
    {
        private readonly ButtonBase _button;

        public WithRing(ButtonBase button)
        {
            _button = button;
            Children = [button];
        }

        /// <summary>
        /// DrawFocus uses the button's own coordinates on this column's canvas, so the button must
        /// stay at the column's top left corner; padding here would shift the ring.
        /// </summary>
        protected override void DrawOver(SKCanvas canvas) => _button.DrawFocus(canvas);
    }
}

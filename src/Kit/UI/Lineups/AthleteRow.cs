using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Behaviours;
using Zarn.UI.Cards;
using Zarn.UI.Sounds;

namespace Zarn.UI.Lineups;

/// <summary>
/// An athlete in a list: the card, the name, and on the right the salary and points. Details unfold in the <see cref="Drawer"/> below;
/// children that are added later are always visible.
/// </summary>
public sealed class AthleteRow : Column, IListed
{
    private readonly Head _head;

    /// <summary>The row is 140 high with large points in a game, and 152 high where athletes are chosen.</summary>
    public AthleteRow(bool isInGame = false)
    {
        _head = new Head(this, isInGame);
        Place = Place.Top();
        Children = [_head, Drawer];
    }

    /// <summary>Called when the row is pressed.</summary>
    public Action? Press { get; init; }

    /// <summary>The sound of a press.</summary>
    public string Sound { get; init; } = Sfx.Click;

    /// <summary>Called when the player holds the pointer on the row, for instance to show details.</summary>
    public Action? Held { init => _head.Add(new LongPress(value!)); }

    /// <summary>Stands between name and points: a running modifier, a button, the athlete's result.</summary>
    public ElementList Aside { set => _head.Aside.Children = value; }

    /// <summary>An arrow at the right end that shows what a press does; null for none.</summary>
    public MaterialIconKind? Arrow { set => _head.ShowArrow(value); }

    /// <summary>Whether a row without an arrow leaves room for one, so that its points stand below those of other rows.</summary>
    public bool KeepsArrowPlace { get; init; }

    /// <summary>Whether a line separates the row from the next one, as on sheets.</summary>
    public bool HasLine { get; init; }

    /// <inheritdoc cref="ButtonBase.Subject"/>
    public object? Subject { set => _head.Subject = value; }

    /// <summary>His card, as the start of an animation.</summary>
    public Card Card => _head.Card;

    /// <summary>The details that unfold below the row.</summary>
    public Drawer Drawer { get; } = new();

    /// <summary>Shows an athlete.</summary>
    public void Show(AthleteLine athlete) => _head.Show(athlete);

    /// <summary>Lights up his card, because the coach begins to boost him.</summary>
    public void Boost()
    {
        Card.IsBoosted = true;
        Card.LightUp();
        Card.Shine();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Drawer.Active)
            ListRow.DrawOpened(canvas, this);
    }

    private sealed class Head : ButtonBase
    {
        private const float InGameHeight = 140, ChoiceHeight = 152, InGameCard = 88, ChoiceCard = 92, Gap = 24, TextGap = 22, PointsWidth = 132, ArrowSize = 40, ArrowBeyond = 10, AbilitySize = 30, AbilityGap = 8;

        private readonly AthleteRow _row;
        private readonly LocalizedText _name = new(TextStyle.Lead);
        private readonly LocalizedText _detail = new(TextStyle.Small, Palette.TextDiamond3);
        private readonly Icon _ability = new(default, default) { Place = Place.Centre(AbilitySize, AbilitySize) };
        private readonly LocalizedText _bonus = new(TextStyle.Small with { Weight = 700 });
        private readonly Row _booster;
        private readonly LocalizedText _salary = new(TextStyle.Number, Palette.TextDiamond2);
        private readonly LocalizedText _points;
        private readonly LocalizedText _note = new(TextStyle.Small, Palette.TextDiamond3);
        private readonly Icon _arrow = new(MaterialIconKind.ChevronRight, Palette.TextDiamond4, ArrowSize) { Active = false };
        private readonly Column _texts;
        private readonly Row _content;

        public Head(AthleteRow row, bool isInGame)
        {
            _row = row;
            IsSwitch = true;
            Press = () => row.Press?.Invoke();
            _points = new LocalizedText(isInGame ? TextStyle.Title : TextStyle.Head);
            // The icon is higher than the text, but must not make the line higher, or names would stand higher in rows with a bonus.
            _booster = new Row { Gap = AbilityGap, Children = [new Element { Width = AbilitySize, Height = TextStyle.Small.CapitalHeight, Children = [_ability] }, _bonus] };
            _texts = new Column
            {
                Grow = 1,
                Gap = TextGap,
                Children = [_name, new Row { Gap = 14, Children = [_detail, _booster] }],
            };
            Column points = new() { Least = new(PointsWidth, 0), Gap = TextGap, Across = Align.End, Children = [_points, _note] };
            _content = new Row
            {
                Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0),
                Gap = Gap,
                Children = [Card, _texts, Aside, _salary, points, _arrow],
            };
            Card.Width = isInGame ? InGameCard : ChoiceCard;
            Place = Place.Top(height: isInGame ? InGameHeight : ChoiceHeight);
            Children = [_content];
        }

        public Card Card { get; } = new();

        public Row Aside { get; } = new() { Gap = 16 };

        protected override bool HasListeners => _row.Press is not null;

        protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

        protected override float RingDistance => -4;

        protected internal override bool IsThing => true;

        public void Show(AthleteLine athlete)
        {
            Card.Face = athlete.Face;
            (Card.IsAvailable, Card.IsInUse, Card.IsBoosted, Card.Mark) = (athlete.IsAvailable, athlete.IsInUse, athlete.IsBoosted, athlete.Mark);
            (_name.TextData, _detail.TextData, _bonus.TextData) = (athlete.Name, athlete.Detail, athlete.Bonus);
            (_salary.TextData, _points.TextData, _note.TextData) = (athlete.Salary, athlete.Points, athlete.Note);
            _salary.Active = !athlete.Salary.IsNullOrEmpty;
            _booster.Active = !athlete.Bonus.IsNullOrEmpty;
            _ability.Kind = athlete.Face.AbilityIcon;
            _ability.Color = _bonus.Color = ColorOf(athlete.Face.Kind);
            _name.Color = athlete.IsAvailable ? Palette.TextDiamond1 : Palette.TextDiamond3;
            _points.Color = athlete.IsAvailable && athlete.Counts ? Palette.TextDiamond1 : Palette.TextDiamond3;
            _note.Color = athlete.NoteColor;
        }

        protected override void OnPressing()
        {
            if (HasListeners)
                this.PlaySfx(_row.Sound);
        }

        public void ShowArrow(MaterialIconKind? kind)
        {
            _arrow.Active = kind is not null || _row.KeepsArrowPlace;
            _arrow.Opacity = kind is null ? 0 : 1;
            if (kind is { } shape)
                _arrow.Kind = shape;
            // The icon's box is wider than its visible part.
            _content.Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin - (_arrow.Active ? ArrowBeyond : 0), 0);
        }

        protected override void DrawGround(SKCanvas canvas)
        {
            if (!_row.HasLine)
                return;
            const float thickness = 2;
            float left = _texts.AreaIn(this).Left;
            canvas.DrawRect(left, Height - thickness, Width - left - ListRow.SideMargin, thickness, Brush.Fill(Palette.Default_2));
        }

        private static ColorSetting ColorOf(CardKind kind) => kind switch
        {
            CardKind.Premium => Palette.Premium,
            CardKind.Legendary => Palette.Legendary,
            CardKind.Unique => Palette.Unique,
            _ => Palette.Common,
        };
    }
}

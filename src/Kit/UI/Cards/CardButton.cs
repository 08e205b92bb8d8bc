using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Cards;

/// <summary>
/// A card that can be pressed: <c>new CardButton(new Card(face, 312)) { Press = Show }</c>. It rises and gleams when pointed at, and a
/// large one leans back under the pointer. With a <see cref="Draggable"/> it can be dragged. Inside a row or panel that is pressed as a
/// whole use a plain <see cref="Card"/>.
/// </summary>
public class CardButton : ButtonBase, IEachFrame
{
    private const float Rise = 8, DraggedRise = 16, PressedGrowth = -0.03f, DraggedGrowth = 0.05f;
    private const float LeastLarge = 420, MostLeanAside = 8, MostLeanDown = 5, LeaningGleam = 0.5f;
    private const float RingGap = 12, RingThickness = 4;

    private Tween? _rising, _leaning, _gleaming;
    private bool _wasPointedAt;

    /// <summary>The button is as large as the card.</summary>
    public CardButton(Card card)
    {
        Card = card;
        Place = card.Place;
        card.Place = Place.Top();
        Children = [card];
        // A press turns it over, or chooses it and takes it out again; and the next card may move to its place.
        IsSwitch = true;
    }

    public Card Card { get; }

    /// <summary>Whether the player drags the card.</summary>
    private bool IsDragged
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RiseOrSettle();
        }
    }

    private bool IsLarge => Width >= LeastLarge;

    /// <summary>How far the card has risen because it is pointed at, and because it is dragged, both from 0 to 1.</summary>
    private Vector2 Risen { get; set; }

    private float Leaning { get; set; }

    public void EachFrame()
    {
        IsDragged = Get<Draggable>() is { IsHeld: true };
        if (Leaning <= 0)
            return;
        Vector2 at = Vector2.Clamp(FromCanvas(Stage.Current.Input.Pointer) / Size, Vector2.Zero, Vector2.One);
        Card.Lean = (2 * at - Vector2.One) * new Vector2(MostLeanAside, MostLeanDown) * Leaning;
        Card.Gleam = (at.X, LeaningGleam * Leaning);
    }

    public override void DrawFocus(SKCanvas canvas)
    {
        if (Card.Face is not { } face)
            return;
        float scale = Width / CardMaterial.Width, distance = (RingGap + RingThickness / 2) / scale;
        canvas.Scale(scale);
        // The ring has the card's shape, enlarged on all sides.
        canvas.Translate(CardMaterial.Width / 2, CardMaterial.Height / 2);
        canvas.Scale(1 + 2 * distance / CardMaterial.Width, 1 + 2 * distance / CardMaterial.Height);
        canvas.Translate(-CardMaterial.Width / 2, -CardMaterial.Height / 2);
        canvas.DrawPath(CardMaterial.Of(face.Kind).Outline, Brush.Stroke(NightLook.ColorOn(this, Palette.TextDiamond1), RingThickness / scale));
    }

    protected internal override bool IsThing => true;

    protected override void OnLitChanged() => Card.IsLit = IsLit;

    /// <summary>Nothing, as the card draws this line itself.</summary>
    protected internal override void DrawLight(SKCanvas canvas, float left, float right) { }

    /// <summary>Nothing, as the card moves instead of changing its colour.</summary>
    protected override void DrawTouch(SKCanvas canvas) { }

    protected override Vector2 MeasureContent(float width) => Card.Measure(width);

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        if (IsPointedAt == _wasPointedAt)
            return;
        _wasPointedAt = IsPointedAt;
        RiseOrSettle();
        if (IsLarge)
            LeanOrSettle();
        else if (IsPointedAt)
        {
            _gleaming?.Kill();
            _gleaming = Card.Shine();
        }
    }

    protected override void OnSinking()
    {
        // When pressed, the card goes back down to its place.
        Card.Lift = Rise * Risen.X * (1 - Sunk) + (DraggedRise - Rise * Risen.X) * Risen.Y;
        Card.Growth = 1 + PressedGrowth * Sunk * (1 - Risen.Y) + DraggedGrowth * Risen.Y;
        base.OnSinking();
    }

    private void RiseOrSettle() => Go(ref _rising, () => Risen, value =>
    {
        Risen = value;
        OnSinking();
    }, new(IsPointedAt ? 1 : 0, IsDragged ? 1 : 0), Motions.Quick);

    private void LeanOrSettle() => Go(ref _leaning, () => new(Leaning, 0), value =>
    {
        Leaning = value.X;
        if (Leaning == 0)
            (Card.Lean, Card.Gleam) = (Vector2.Zero, default);
    }, new(IsPointedAt ? 1 : 0, 0), Motions.Panel);

    private void Go(ref Tween? motion, Func<Vector2> get, Action<Vector2> set, Vector2 to, Pace pace)
    {
        motion?.Kill();
        if (ActiveInTree)
            motion = this.Animate(get, set, to, pace);
        else
            set(to);
    }
}

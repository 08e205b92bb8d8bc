using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Football;

/// <summary>The state of the coach booster.</summary>
public sealed record CoachStanding
{
    /// <summary>How often the coach can still be called.</summary>
    public int Left { get; init; }

    public int Total { get; init; }

    /// <summary>Whether the coach was called and the league hasn't answered yet.</summary>
    public bool IsAsked { get; init; }

    /// <summary>The present boost, such as "+15%"; empty if there is none.</summary>
    public TextData Bonus { get; init; }

    /// <summary>How long the boost still lasts, such as "8:12".</summary>
    public TextData TimeLeft { get; init; }

    /// <summary>Whether the player can call the coach now.</summary>
    public bool IsReady => Left > 0 && !IsAsked && Bonus.IsNullOrEmpty;
}

/// <summary>The button of the coach booster: a whistle in a ring, with an arc for each time that the coach can be called.</summary>
public sealed class CoachDial : ButtonBase, IHasTip
{
    /// <summary>Its width and height.</summary>
    public const float Side = 136;

    private const float RingRadius = 60.5f, RingWidth = 8, GapAngle = 9.5f, GlowSize = 1.5f * Side;
    private const float IconSize = 56, IconAt = -42, BonusAt = -20, TimeAt = 24, CountAt = 29, Margin = 16;
    private const float GlowStays = 2, UntilNextGlow = 1.5f;

    private static readonly TimeSpan _step = TimeSpan.FromMilliseconds(120);
    private static readonly Pace _coming = new(1, Eases.Linear), _going = new(0.5f, Eases.Linear);
    private static readonly TextStyle _small = TextStyle.Number with { Size = 34 };

    private readonly Glow _glow = new(Palette.Lamp) { Place = Place.Centre(GlowSize, GlowSize), Opacity = 0 };
    private readonly Icon _whistle = new(MaterialIconKind.Whistle, Palette.TextDiamond1) { Place = Place.TopCentre(Side / 2 + IconAt, IconSize, IconSize) };
    private readonly LocalizedText _upper = MakeText(TextStyle.Number, BonusAt), _lower = MakeText(_small, CountAt);
    private CoachStanding _standing = new();
    private Routine? _asking;
    private Tween? _shining;
    private int _lit;

    public CoachDial()
    {
        Name = nameof(CoachDial);
        (Width, Height) = (Side, Side);
        Children = [_glow, new Disc(this), _whistle, _upper, _lower];
    }

    public TextData Tip { get; set; } = Texts.CoachBooster_Title;

    protected override bool HasListeners => base.HasListeners && _standing.IsReady;

    protected override Outline Outline => new(new Area(0, 0, Side, Side), Side / 2);

    private bool IsRunning => !_standing.Bonus.IsNullOrEmpty;

    /// <summary>Whether the button looks usable. It is disabled while no game runs.</summary>
    private bool CanHelp => State != ControlState.Disabled && (_standing.Left > 0 || _standing.IsAsked);

    /// <summary>Shows a state of the booster.</summary>
    public void Show(CoachStanding standing)
    {
        if (standing == _standing)
            return;
        bool wasAsked = _standing.IsAsked, wasRunning = IsRunning;
        _standing = standing;
        _whistle.Active = !IsRunning;
        (_upper.Active, _upper.TextData) = (IsRunning, standing.Bonus);
        _lower.TextData = IsRunning ? standing.TimeLeft : TextData.Literal($"{standing.Left}/{standing.Total}");
        _lower.Position = new(0, IsRunning ? TimeAt : CountAt);
        _upper.Color = Palette.Ink;
        if (standing.IsAsked != wasAsked)
            LightInTurn();
        if (IsRunning && !wasRunning && ActiveInTree)
            this.LightUp();
        OnStateChanged();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        LightInTurn();
    }

    protected override void OnStateChanged()
    {
        _whistle.Color = CanHelp ? Palette.TextDiamond1 : Palette.TextDiamond5;
        _lower.Color = IsRunning ? Palette.Ink : _whistle.Color;
        if (HasListeners && InteractableInTree)
            Shine();
        else
            StopShining();
        base.OnStateChanged();
    }

    protected override Vector2 MeasureContent(float width) => new(Side);

    private static LocalizedText MakeText(TextStyle style, float y) => new(style) { Place = new Place(new(0, 0.5f), new(1, 0.5f), new(0.5f), new(0, y), new(-2 * Margin, Place.Auto)), Align = Align.Centre };

    /// <summary>Lights up again and again, to remind the player of the booster.</summary>
    private void Shine()
    {
        if (_shining is { IsPlaying: true })
            return;
        _shining = new TweenSequence().For(this)
            .Append(_glow.FadeTo(0.5f, _coming))
            .Interval(GlowStays)
            .Append(_glow.FadeTo(0, _going))
            .Interval(UntilNextGlow)
            .Repeat();
    }

    private void StopShining()
    {
        _shining?.Kill();
        _glow.Opacity = 0;
    }

    /// <summary>Lights one arc after the other until the league has answered.</summary>
    private void LightInTurn()
    {
        _asking?.Stop();
        _lit = 0;
        if (_standing.IsAsked && ActiveInTree) _asking = Every(_step, () =>
        {
            _lit = _lit == _standing.Total ? 0 : _lit + 1;
            Redraw();
        });
        Redraw();
    }

    private void DrawDisc(SKCanvas canvas)
    {
        const float middle = Side / 2;
        canvas.DrawCircle(middle, middle, middle, Brush.Fill(IsRunning ? Palette.Boost : Palette.Default_3));
        if (IsRunning || _standing.Total == 0)
            return;
        float share = 360f / _standing.Total, gap = _standing.Total > 1 ? GapAngle : 0;
        SKRect ring = new(middle - RingRadius, middle - RingRadius, middle + RingRadius, middle + RingRadius);
        for (int i = 0; i < _standing.Total; i++)
        {
            bool isLit = i < (_standing.IsAsked ? _lit : _standing.Left);
            canvas.DrawArc(ring, i * share - 90 + gap / 2, share - gap, false, Brush.Stroke(!isLit ? Palette.Default_4 : CanHelp ? Palette.Light : Palette.TextDiamond5, RingWidth));
        }
    }

    /// <summary>The round ground of the button, above its glow.</summary>
    private sealed class Disc : Element
    {
        private readonly CoachDial _dial;

        public Disc(CoachDial dial)
        {
            _dial = dial;
            Place = Place.Fill();
        }

        protected override void Draw(SKCanvas canvas)
        {
            _dial.DrawDisc(canvas);
            _dial.DrawTouch(canvas);
        }
    }
}

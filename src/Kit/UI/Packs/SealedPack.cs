using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.UI.Packs;

/// <summary>A closed pack that the player tears open by a swipe or a press anywhere. An arrow shows the direction, up to the pylon.</summary>
internal sealed class SealedPack : ButtonBase
{
    private const float PackWidth = 720, PackTop = 404, PackLeft = -PackWidth / 2, Scale600 = PackWidth / PackDrawing.Width;
    private const float TearY = PackTop + PackDrawing.TearLine * Scale600, TearLeft = PackLeft + Pack.TearLeft * Scale600, TearLength = (Pack.TearRight - Pack.TearLeft) * Scale600;
    private const float ArrowSize = 104, ArrowIcon = 56, PylonWidth = 20, PylonHeight = 104, PylonFoot = 28;
    private const float Rise = 8, PressedGrowth = -0.03f, NameTop = 1520, HintGap = 48;

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(3);
    private static readonly Pace _sinking = new(0.4f, Eases.Leave);

    private readonly PackLook _look;
    private readonly Pack _pack;
    private readonly Element _arrow, _pylon;
    private readonly LocalizedText _name, _hint;
    private Tween? _rising, _guiding, _opening;

    public SealedPack(PackLook look, TextData name)
    {
        Place = Place.Fill();
        Sound = "";
        _look = look;
        _pack = new Pack(look, PackWidth) { Place = new Place(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, PackTop + PackHeight / 2), new(PackWidth, PackHeight)) };
        _arrow = new Box(Palette.Chalk, ArrowSize / 2)
        {
            Place = new Place(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(TearLeft, TearY), new(ArrowSize)),
            Children = [new Icon(MaterialIconKind.ArrowRight, Palette.Ink, ArrowIcon) { Place = Place.Centre(ArrowIcon, ArrowIcon) }],
        };
        _pylon = new Box(Palette.Accent) { Place = new Place(new(0.5f, 0), new(0.5f, 0), new(0, 1), new(TearLeft + TearLength, TearY + PylonFoot), new(PylonWidth, PylonHeight)) };
        _name = new LocalizedText(name, TextStyle.Score) { Place = Place.Top(NameTop, margin: 40), Align = Align.Centre };
        _hint = new LocalizedText(Texts.Pack_SwipeToOpen, TextStyle.Lead, Palette.TextDiamond2) { Place = Place.Top(NameTop + TextStyle.Score.CapitalHeight + HintGap, margin: 40), Align = Align.Centre };
        Children = [_name, _hint, _pack, _pylon, _arrow];
        Press = Open;
        Add(new Draggable(() => new(Torn * TearLength, 0), at => Torn = at.Length() / TearLength) { Way = _ => _opening is null ? TearLength : 0, Taken = BeginTear, GoesOn = _ => Open() });
    }

    /// <summary>Called when the pack is open and has moved out of the picture.</summary>
    public required Action Opened { get; init; }

    /// <summary>Called with how far it is torn, from 0 to 1.</summary>
    public required Action<float> Tearing { get; init; }

    public override bool IsNextThing => true;

    protected override Outline Outline => new(new Area(Width / 2 + PackLeft, PackTop, Width / 2 - PackLeft, PackTop + PackHeight), 8);

    private static float PackHeight => PackWidth / Pack.WidthToHeight;

    private float Torn
    {
        get => _pack.Tear;
        set
        {
            _pack.Tear = Math.Min(1, value);
            ShowTear();
        }
    }

    /// <summary>How far it has risen because the player points at it, from 0 to 1.</summary>
    private float Risen
    {
        get;
        set
        {
            field = value;
            OnSinking();
        }
    }

    /// <summary>Tears the pack open. A second call skips the animation, for players in a hurry.</summary>
    public void Open()
    {
        if (_opening is { } opening)
        {
            opening.Kill();
            Opened();
            return;
        }
        BeginTear();
        _opening = new TweenSequence().For(this)
            .Append(_pack.Open().OnUpdate(ShowTear))
            .Call(() => _name.FadeTo(0, Motions.Panel))
            .Append(_pack.MoveTo(0, Stage.Current.Canvas.Y + PackHeight, _sinking))
            .Call(Opened);
    }

    public override void DrawFocus(SKCanvas canvas)
    {
        // An open pack moves away, so a focus ring would surround nothing.
        if (_opening is null)
            base.DrawFocus(canvas);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Pack.PrepareTear(_look, PackWidth);
        After(_patience, ShowTheWay);
    }

    /// <summary>Nothing, as the pack moves instead of changing its colour.</summary>
    protected override void DrawTouch(SKCanvas canvas) { }

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        _rising?.Kill();
        float height = IsPointedAt ? 1 : 0;
        if (ActiveInTree)
            _rising = this.Animate(() => Risen, value => Risen = value, height, Motions.Quick);
        else
            Risen = height;
    }

    protected override void OnSinking()
    {
        if (_opening is null)
            _pack.Position = new(0, PackTop + PackHeight / 2 - Rise * Risen * (1 - Sunk));
        _pack.Scale = new(1 + PressedGrowth * Sunk);
        base.OnSinking();
    }

    private void ShowTear()
    {
        _hint.Opacity = 1 - _pack.Tear;
        Tearing(_pack.Tear);
    }

    private void BeginTear()
    {
        _guiding?.Kill();
        if (Torn == 0)
            this.PlaySfx(Sfx.PackTear);
        _arrow.FadeTo(0, Motions.Quick);
        _pylon.FadeTo(0, Motions.Flight);
    }

    /// <summary>Moves the arrow to the pylon once, and then shows it at its start again.</summary>
    private void ShowTheWay()
    {
        if (Torn > 0 || _opening is not null)
            return;
        Vector2 home = _arrow.Position;
        _guiding = new TweenSequence()
            .Append(_arrow.MoveTo(home + new Vector2(TearLength, 0), Motions.Reveal))
            .Append(_arrow.FadeTo(0, Motions.Quick))
            .Call(() => _arrow.Position = home)
            .Append(_arrow.FadeTo(1, Motions.Quick));
    }
}

using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Stadium;

/// <summary>
/// The stadium that the game begins in, behind all screens. Its lights come on when the window opens; later the lamps of its bowl tell
/// how far loading has come. It never moves: everything else comes up before it. Beside the screens of a wide window it is always seen.
/// </summary>
public sealed class HomeStadium : UISingleton<HomeStadium>
{
    /// <summary>The name of its picture.</summary>
    public const string Scene = UprightStadium.Scene;

    private const float InkAtFirst = 0.7f, InkWithOneLight = 0.45f, InkBesidePages = 0.45f, LineFromFoot = 88, LineRise = 160;

    /// <summary>Between one light and the next. After the last of them whoever still waits is told what for.</summary>
    private static readonly TimeSpan _beat = TimeSpan.FromSeconds(0.16), _patience = 4 * _beat;

    private static readonly Color _wordmarkInTheDark = Color.Rgb(0x62708D);

    private readonly Element _place = new() { Place = Place.Fill() };
    private readonly Box _ink = new(Palette.Ink.Fade(InkAtFirst)) { Place = Place.Fill() }, _inkBesidePages = new(Color.Clear) { Place = Place.Fill() };
    private readonly Wordmark _wordmark = new(1) { Color = _wordmarkInTheDark };
    private readonly LocalizedText _line = new(TextStyle.Lead, Palette.Chalk) { Place = Place.Bottom(LineFromFoot, margin: 64), Active = false };
    private readonly Athletes _athletes = new();
    private readonly Element _tunnel = new() { Active = false };

    private StadiumView _view = MakeView(Stage.Current.IsWide);
    private Tween? _filling;

    /// <summary>Dark, but for what one guesses.</summary>
    public HomeStadium()
    {
        Place = Place.Fill();
        (_view.Left.Opacity, _view.Right.Opacity) = (0, 0);
        _place.Children = [_view];
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, _place, _ink, _tunnel, _wordmark, _inkBesidePages, _athletes, _line];
    }

    /// <summary>Shows the name in the dark, in a window of that many pixels that has no stage yet: setting that up takes half as long again.</summary>
    public static void Announce(SKCanvas canvas, SKSizeI size)
    {
        float scale = Math.Min(size.Width / Stage.UsualCanvas.X, size.Height / Stage.UsualCanvas.Y);
        StadiumPlan plan = new(new Vector2(size.Width, size.Height) / scale);
        SKPoint top = new(plan.Middle * scale, plan.Wordmark.Top * scale);
        float height = plan.Wordmark.Height * scale;
        SKRectI place = SKRectI.Ceiling(Wordmark.Around(top, height), outwards: true);
        // OpenGL builds a program for each way of drawing, and that takes longer than drawing the letters in memory. All else is one
        // colour, which it needs no program for.
        using SKSurface letters = SKSurface.Create(new SKImageInfo(place.Width, place.Height));
        letters.Canvas.Clear(Palette.Ink);
        letters.Canvas.Translate(-place.Left, -place.Top);
        Wordmark.DrawAt(letters.Canvas, top, height, _wordmarkInTheDark);
        canvas.Clear(Palette.Ink);
        canvas.DrawSurface(letters, place.Left, place.Top);
    }

    /// <summary>How much is loaded, from 0 to 1. The lamps follow; only a new beginning puts them out.</summary>
    public float Progress
    {
        get;
        set
        {
            if (value <= field && value > 0)
                return;
            field = value;
            _filling?.Kill();
            if (value is > 0 and < 1 && ActiveInTree)
                _filling = this.Animate(() => _view.Lamps, lit => _view.Lamps = lit, value, Motions.Count);
            else
                _view.Lamps = value;
        }
    }

    /// <summary>Whether the next screen comes with the tunnel in place of the athletes. In a wide window that covers all of the stadium but its name.</summary>
    internal bool HasTunnel
    {
        private get;
        set
        {
            if (field == value)
                return;
            field = value;
            _tunnel.Children = value ? [new Tunnel(isWide: true)] : [];
            ShowAthletes();
        }
    }

    /// <summary>How far the screen has come up that the athletes come with, from 0 to 1. Only a wide window has room for them.</summary>
    internal float ScreenBeside
    {
        get;
        set
        {
            field = value;
            ShowAthletes();
        }
    }

    /// <summary>How far the first page has come beside that, from 0 to 1. It takes their place, and the light.</summary>
    internal float PageBeside
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowAthletes();
            ShowInk();
            // In a very wide window its last letter would look out from behind the page.
            _wordmark.Opacity = 1 - value;
        }
    }

    /// <summary>Whether something is celebrated in a page: all the light is on then.</summary>
    internal bool Celebrates
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowInk();
            if (value)
                _place.LightUp();
        }
    }

    /// <summary>Whether it is drawn as far as it is ready, rather than that the game waits for it.</summary>
    internal bool ComesWhenReady { set => _view.ComesWhenReady = value; }

    /// <summary>One light after the other.</summary>
    public void TurnOn() => Run(LightByLight());

    /// <summary>All lights at once, because something is ready and waits for nothing.</summary>
    public void TurnAllOn()
    {
        StopRoutines();
        Light(_view.Left);
        Light(_view.Right);
        ThinInk(0);
        LightWordmark();
    }

    /// <summary>Everything is loaded and seen: nothing changes here for a while.</summary>
    public void Rest() => _view.IsAllLit = Progress >= 1 && _view.Left.Opacity == 1 && _view.Right.Opacity == 1;

    /// <summary>Says what is being done, if it takes long.</summary>
    public void Explain(TextData line) => After(_patience, () =>
    {
        _line.TextData = line;
        _line.Active = true;
        _line.MoveTo(64, -LineFromFoot, Motions.Screen).From(new(64, LineRise));
    });

    /// <summary>Nobody waits any more.</summary>
    public void StopExplaining() => _line.Active = false;

    protected override void OnResized()
    {
        base.OnResized();
        StadiumPlan plan = new(Size);
        if (plan.IsWide != _view is WideStadium)
            Change(MakeView(plan.IsWide));
        _wordmark.Stand(plan.Middle, plan.Wordmark.Top, plan.Wordmark.Height);
        ShowAthletes();
    }

    private static StadiumView MakeView(bool isWide) => isWide ? new WideStadium() : new UprightStadium();

    /// <summary>The window has another shape. What was on stays on.</summary>
    private void Change(StadiumView view)
    {
        (view.Left.Opacity, view.Right.Opacity, view.Lamps) = (_view.Left.Opacity, _view.Right.Opacity, Progress);
        _view = view;
        _place.Children = [view];
        ShowAthletes();
        Rest();
    }

    private void ShowAthletes()
    {
        bool isWide = _view is WideStadium, hasTunnel = isWide && HasTunnel;
        _athletes.Active = isWide && !hasTunnel;
        _athletes.Risen = ScreenBeside * (1 - PageBeside);
        _view.HasAthletes = ScreenBeside >= 1;
        _tunnel.Active = hasTunnel && ScreenBeside > 0;
        _tunnel.Place = Place.Down(1 - ScreenBeside);
        _place.Active = !hasTunnel || ScreenBeside < 1;
    }

    private void ShowInk() => _inkBesidePages.Fill = Celebrates ? Color.Clear : Palette.Ink.Fade(InkBesidePages * PageBeside);

    private IEnumerator<Wait> LightByLight()
    {
        yield return Wait.RealTime(_beat);
        Light(_view.Left);
        ThinInk(InkWithOneLight);
        yield return Wait.RealTime(_beat);
        Light(_view.Right);
        ThinInk(0);
        yield return Wait.RealTime(_beat);
        LightWordmark();
    }

    /// <summary>Changes its colour, since fading takes a layer as large as the window.</summary>
    private void ThinInk(float strength) => _ink.TintTo(Palette.Ink.Fade(strength), Motions.Press);

    private static void Light(Element light)
    {
        if (light.Opacity == 0)
            light.LightUp();
    }

    private void LightWordmark()
    {
        if (_wordmark.Color == Palette.Chalk)
            return;
        _wordmark.Color = Palette.Chalk;
        _wordmark.LightUp();
    }
}

using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The stadium behind all screens, in which the game begins. Its lights come on when the window opens; then the lamps of its bowl show the
/// progress of loading. It never moves: the screens move up in front of it. A wide window always shows it beside the screens.
/// </summary>
public sealed class HomeStadium : UISingleton<HomeStadium>
{
    /// <summary>The name of its picture.</summary>
    public const string Scene = UprightStadium.Scene;

    private const float InkAtFirst = 0.7f, InkWithOneLight = 0.45f, InkBesidePages = 0.45f, LineFromFoot = 88, LineRise = 160;

    /// <summary>The time between two lights. If loading takes longer than all of them, a text tells what it is about.</summary>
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

    /// <summary>The stadium begins in the dark, with only its outlines visible.</summary>
    public HomeStadium()
    {
        Place = Place.Fill();
        (_view.Left.Opacity, _view.Right.Opacity) = (0, 0);
        _place.Children = [_view];
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, _place, _ink, _tunnel, _wordmark, _inkBesidePages, _athletes, _line];
    }

    /// <summary>Draws the game's name in the dark, in pixels, before the window has a stage: setting that up takes half as long again.</summary>
    public static void Announce(SKCanvas canvas, SKSizeI size)
    {
        float scale = Math.Min(size.Width / Stage.UsualCanvas.X, size.Height / Stage.UsualCanvas.Y);
        StadiumPlan plan = new(new Vector2(size.Width, size.Height) / scale);
        SKPoint top = new(plan.Middle * scale, plan.Wordmark.Top * scale);
        float height = plan.Wordmark.Height * scale;
        SKRectI place = SKRectI.Ceiling(Wordmark.Around(top, height), outwards: true);
        // The letters are drawn in memory, because OpenGL would first have to build a program for them, and that takes longer. Everything else
        // is a single colour, which needs no program.
        using SKSurface letters = SKSurface.Create(new SKImageInfo(place.Width, place.Height));
        letters.Canvas.Clear(Palette.Ink);
        letters.Canvas.Translate(-place.Left, -place.Top);
        Wordmark.DrawAt(letters.Canvas, top, height, _wordmarkInTheDark);
        canvas.Clear(Palette.Ink);
        canvas.DrawSurface(letters, place.Left, place.Top);
    }

    /// <summary>The share that is loaded, from 0 to 1, shown by the lamps. It never sinks, except to 0 for a new beginning.</summary>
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

    /// <summary>
    /// Whether the next screen comes with the tunnel in place of the athletes. In a wide window the tunnel covers the stadium except for its
    /// name.
    /// </summary>
    internal bool HasTunnel { private get; set => Show(ref field, value); }

    /// <summary>How far the screen beside the athletes has moved up, from 0 to 1. They move up with it, and only in a wide window.</summary>
    internal float ScreenBeside { private get; set => Show(ref field, value); }

    /// <summary>
    /// The pages of a wide window. The first one takes the athletes' place and dims the stadium. If the left column is free, the athletes move
    /// there, and sink for the second page.
    /// </summary>
    internal PagesInFront Pages { private get; set => Show(ref field, value); }

    /// <summary>
    /// The player's best athletes, who stand beside the screen in a wide window: up to three, the best first. Nobody changes in sight: new ones
    /// come when the others are away.
    /// </summary>
    public IReadOnlyList<AthleteFigure> Athletes { set => _athletes.Own = value; }

    /// <summary>Whether a page celebrates something. All lights are on then.</summary>
    internal bool Celebrates
    {
        get;
        set
        {
            if (value && !field)
                _place.LightUp();
            Show(ref field, value);
        }
    }

    /// <summary>Whether unfinished parts of the picture appear later, so that the game needn't wait for them.</summary>
    internal bool ComesWhenReady { set => _view.ComesWhenReady = value; }

    /// <summary>Turns on one light after the other.</summary>
    public void TurnOn() => Run(LightByLight());

    /// <summary>Turns on all lights at once, because a screen is ready.</summary>
    public void TurnAllOn()
    {
        StopRoutines();
        Light(_view.Left);
        Light(_view.Right);
        ThinInk(0);
        LightWordmark();
    }

    /// <summary>Called when loading has ended and nothing changes here for a while, so that the stadium is cheaper to draw.</summary>
    public void Rest() => _view.IsAllLit = Progress >= 1 && _view.Left.Opacity == 1 && _view.Right.Opacity == 1;

    /// <summary>Shows what is being loaded, if it takes long.</summary>
    public void Explain(TextData line) => After(_patience, () =>
    {
        _line.TextData = line;
        _line.Active = true;
        _line.MoveTo(64, -LineFromFoot, Motions.Screen).From(new(64, LineRise));
    });

    /// <summary>Hides that text when loading has ended.</summary>
    public void StopExplaining() => _line.Active = false;

    protected override void OnResized()
    {
        base.OnResized();
        StadiumPlan plan = new(Size);
        if (plan.IsWide != _view is WideStadium)
            Change(MakeView(plan.IsWide));
        _wordmark.Stand(plan.Middle, plan.Wordmark.Top, plan.Wordmark.Height);
        Show();
    }

    private static StadiumView MakeView(bool isWide) => isWide ? new WideStadium() : new UprightStadium();

    /// <summary>Switches between the wide and the upright stadium. Lights that are on stay on.</summary>
    private void Change(StadiumView view)
    {
        (view.Left.Opacity, view.Right.Opacity, view.Lamps) = (_view.Left.Opacity, _view.Right.Opacity, Progress);
        _view = view;
        _place.Children = [view];
        Rest();
    }

    private void Show<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Show();
    }

    /// <summary>Shows the stadium and what belongs to it as the screens in front leave room for it.</summary>
    private void Show()
    {
        bool isWide = _view is WideStadium, hasTunnel = isWide && HasTunnel;
        float firstPage = Math.Min(1, Pages.Beside);
        (float aside, float sunk) = Pages.LeaveLeftFree ? (firstPage, Math.Clamp(Pages.Beside - 1, 0, 1)) : (0, firstPage);
        _athletes.Active = isWide && !hasTunnel && !Pages.CoverAll;
        _athletes.Position = new(-aside * Width / 2, 0);
        _athletes.Risen = ScreenBeside * (1 - sunk);
        _view.HasAthletes = ScreenBeside >= 1;
        // Made only for the scene that has one, because its picture is read from the disk.
        if (HasTunnel != _tunnel.Children.Count > 0)
            _tunnel.Children = HasTunnel ? [new Tunnel(isWide: true)] : [];
        _tunnel.Active = hasTunnel && ScreenBeside > 0;
        _tunnel.Place = Place.Down(1 - ScreenBeside);
        _place.Active = !hasTunnel || ScreenBeside < 1;
        _inkBesidePages.Fill = Celebrates ? Color.Clear : Palette.Ink.Fade(InkBesidePages * firstPage);
        // In a very wide window its last letter would show beside the page.
        _wordmark.Opacity = 1 - firstPage;
    }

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

    /// <summary>Fades by changing the colour, because changing the opacity would need a layer as large as the window.</summary>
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

/// <summary>The pages in front of the stadium, and what they leave to be seen of it.</summary>
/// <param name="Beside">How many stand beside the first screen, with a fraction while one comes in.</param>
/// <param name="CoverAll">Whether one covers the whole window.</param>
/// <param name="LeaveLeftFree">Whether the left column is empty, as in lessons.</param>
internal readonly record struct PagesInFront(float Beside, bool CoverAll, bool LeaveLeftFree);

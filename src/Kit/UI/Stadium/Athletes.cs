using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// Three athletes in front of the stadium in a wide window, the best one in the middle. They move up together with a screen, and make room for
/// pages.
/// </summary>
internal sealed class Athletes : Element
{
    /// <summary>The height above the bottom of the window at which they have faded into the dark, and how high they stand above that.</summary>
    private const float AboveFoot = 38, Rise = 849;

    private static readonly AthleteLight _light = new(0.6f, 1, Color.White);

    /// <summary>Those who stand where the player has no athlete of his own.</summary>
    private static readonly AthleteFigure[] _nobodys = [Nobodys("12", 25, 0x1070CA, 0xFFE94D), Nobodys("84", 28, 0x0C7A87, 0xFFF0B8), Nobodys("23", 15, 0x683A50, 0xFFB070)];

    private readonly Art _middle = new(), _left = new(), _right = new();
    private readonly Element _group;
    private float _height;
    private AthleteFigure[]? _next = _nobodys;

    public Athletes()
    {
        Place = Place.Fill();
        _group = new Element { Place = Place.Fill(), Children = [_left, _right, _middle, new Dusk { Place = Place.Fill() }] };
        Children = [_group];
        Stand();
    }

    /// <summary>How far they have moved up, from 0 to 1.</summary>
    public float Risen
    {
        get;
        set
        {
            field = value;
            Stand();
        }
    }

    /// <summary>Up to three athletes, the best first. They come as soon as nobody sees the present ones go.</summary>
    public IReadOnlyList<AthleteFigure> Own
    {
        set
        {
            _next = [.. value.Select(static athlete => athlete with { Light = _light }), .. _nobodys.Skip(value.Count)];
            ChangePlaces();
        }
    }

    protected override void OnResized()
    {
        base.OnResized();
        StadiumPlan plan = new(Size);
        Put(_middle, plan, -320, 711, 640);
        Put(_left, plan, -718, 599, 576);
        Put(_right, plan, 142, 599, 576);
        _height = AboveFoot + Rise * plan.Scale;
        Stand();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ChangePlaces();
    }

    private static AthleteFigure Nobodys(string number, int team, uint jersey, uint accent) =>
        new(new Kit(new TeamLook("", "", MaterialIconKind.Football, team, Color.Rgb(jersey), Color.White, Color.Rgb(jersey), Color.White, Color.Rgb(accent))), number, _light);

    /// <summary>Places an athlete so that no other covers his number. The measures are for a smaller size, and are enlarged here.</summary>
    private static void Put(Art athlete, StadiumPlan plan, float x, float aboveFoot, float width)
    {
        const float larger = 1.25f;
        float scale = larger * plan.Scale;
        athlete.Place = Place.At(plan.Middle + scale * x, plan.Window.Y - AboveFoot - scale * aboveFoot, scale * width);
    }

    private void Stand()
    {
        _group.Position = new(0, (1 - Risen) * _height);
        _group.Active = Risen > 0;
        ChangePlaces();
    }

    /// <summary>Lets the next athletes take the places while none is in sight. Other threads draw them until they are.</summary>
    private void ChangePlaces()
    {
        if (_next is not { } next || _group.ActiveInTree)
            return;
        _next = null;
        Art[] places = [_middle, _left, _right];
        for (int i = 0; i < places.Length; i++)
        {
            places[i].Artwork = next[i];
            if (Stage.Current.IsWide && places[i].Place.Size.X > 0)
                ArtworkCache.Prepare(next[i], places[i].Place.Size.X);
        }
    }

    /// <summary>The dark ground that hides the lower ends of the athletes. It is soft where nothing covers its sides.</summary>
    private sealed class Dusk : Element
    {
        private const float Rise = 262, Aside = 1300;

        protected override void Draw(SKCanvas canvas)
        {
            float top = Height - Rise, middle = new StadiumPlan(Size).Middle;
            using SKShader down = Shade.Down(top, Height - AboveFoot, (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
            using SKShader across = SKShader.CreateLinearGradient(new(middle - Aside, 0), new(middle + Aside, 0), [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp);
            using SKShader ink = SKShader.CreateCompose(down, across, SKBlendMode.DstIn);
            canvas.Fill(new SKRect(middle - Aside, top, middle + Aside, Height), ink);
        }
    }
}

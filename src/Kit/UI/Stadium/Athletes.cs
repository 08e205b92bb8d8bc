using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>Three athletes in front of the stadium in a wide window. They move up together with a screen, and make room for pages.</summary>
internal sealed class Athletes : Element
{
    /// <summary>The height above the bottom of the window at which they have faded into the dark, and how high they stand above that.</summary>
    private const float AboveFoot = 38, Rise = 844;

    private static readonly AthleteLight _light = new(0.6f, 1, Color.White);

    private static readonly TeamLook _left = Team(28, 0x0C7A87, 0xFFF0B8), _right = Team(15, 0x683A50, 0xFFB070), _middle = Team(25, 0x1070CA, 0xFFE94D);

    private readonly Element _group = new() { Place = Place.Fill() };
    private float _height;

    public Athletes()
    {
        Place = Place.Fill();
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

    protected override void OnResized()
    {
        base.OnResized();
        StadiumPlan plan = new(Size);
        _group.Children =
        [
            Stand(_left, "84", plan, -678, 599, 576),
            Stand(_right, "23", plan, 102, 599, 576),
            Stand(_middle, "12", plan, -360, 711, 720),
            new Dusk(plan.Middle) { Place = Place.Fill() },
        ];
        _height = AboveFoot + Rise * plan.Scale;
        Stand();
    }

    private static TeamLook Team(int index, uint jersey, uint accent) =>
        new("", "", MaterialIconKind.Football, index, Color.Rgb(jersey), Color.White, Color.Rgb(jersey), Color.White, Color.Rgb(accent));

    /// <summary>Makes an athlete. The measures are for a smaller size, and are enlarged here.</summary>
    private static Art Stand(TeamLook team, string number, StadiumPlan plan, float x, float aboveFoot, float width)
    {
        const float larger = 1.25f;
        float scale = larger * plan.Scale;
        return new Art(new AthleteFigure(new Kit(team), number, _light), scale * width) { Position = new(plan.Middle + scale * x, plan.Window.Y - AboveFoot - scale * aboveFoot) };
    }

    private void Stand()
    {
        _group.Position = new(0, (1 - Risen) * _height);
        _group.Active = Risen > 0;
    }

    /// <summary>The dark ground that hides the lower ends of the athletes. It is soft where nothing covers its sides.</summary>
    private sealed class Dusk(float middle) : Element
    {
        private const float Rise = 262, Aside = 1300;

        protected override void Draw(SKCanvas canvas)
        {
            float top = Height - Rise;
            using SKShader down = Shade.Down(top, Height - AboveFoot, (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
            using SKShader across = SKShader.CreateLinearGradient(new(middle - Aside, 0), new(middle + Aside, 0), [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp);
            using SKShader ink = SKShader.CreateCompose(down, across, SKBlendMode.DstIn);
            canvas.Fill(new SKRect(middle - Aside, top, middle + Aside, Height), ink);
        }
    }
}

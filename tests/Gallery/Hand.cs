using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.Gallery;

/// <summary>What a player does while a motion is watched. Its time passes frame by frame, and every frame is seen.</summary>
internal sealed class Hand(Stage stage, Action passFrame)
{
    public Stage Stage => stage;

    public void Press(Element element)
    {
        stage.LayOut();
        Down(element.CanvasArea.Centre);
        Up(element.CanvasArea.Centre);
    }

    public void Press(Key key)
    {
        stage.Input.KeyDown(key, KeyModifiers.None);
        passFrame();
    }

    /// <summary>Draws from one point to another and lets go there.</summary>
    public void Swipe(Vector2 from, Vector2 to, float seconds = 0.15f)
    {
        Drag(from, to, seconds);
        Up(to);
    }

    /// <summary>Draws from one point to another and holds on.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds = 0.15f)
    {
        Down(from);
        int steps = (int)MathF.Ceiling(seconds / FilmCamera.FrameTime);
        for (int step = 1; step <= steps; step++)
        {
            Point(Vector2.Lerp(from, to, (float)step / steps), stage.Input.PointerMoved);
            passFrame();
        }
    }

    /// <summary>Moves the pointer to a point and rests there.</summary>
    public void Point(Vector2 at)
    {
        Point(at, stage.Input.PointerMoved);
        passFrame();
    }

    /// <summary>Lets time pass.</summary>
    public void Wait(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += FilmCamera.FrameTime)
            passFrame();
    }

    private void Down(Vector2 at)
    {
        Point(at, stage.Input.PointerPressed);
        passFrame();
    }

    public void Up(Vector2 at)
    {
        Point(at, stage.Input.PointerReleased);
        passFrame();
    }

    private void Point(Vector2 at, Action<float, float> report)
    {
        Vector2 pixels = stage.ToPixels(at);
        report(pixels.X, pixels.Y);
    }
}

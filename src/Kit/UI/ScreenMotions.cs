using Zarn.Engine;
using Zarn.Engine.Motion;

namespace Zarn.UI;

/// <summary>How full screens come and go. Going back is the same the other way round.</summary>
public static class ScreenMotions
{
    private const float Way = 80;

    /// <summary>Comes in from the right, or from the left when it is where the player came from.</summary>
    public static Tween ComeIn(this Element screen, bool back = false) => new TweenSequence()
        .Join(screen.MoveTo(0, 0, Motions.Screen).From(new(back ? -Way : Way, 0)))
        .Join(screen.FadeTo(1, Motions.Screen).From(0));

    /// <summary>Goes out to the left, or back to where it came from. What happens then is up to the caller: <c>.Then(Destroy)</c></summary>
    public static Tween GoOut(this Element screen, bool back = false) => new TweenSequence()
        .Join(screen.MoveTo(back ? Way : -Way, 0, Motions.Screen.Leaving))
        .Join(screen.FadeTo(0, Motions.Screen.Leaving));
}

using Zarn.EventScreens;
using Zarn.Ftue;
using Zarn.Ftue.Tutorials;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Suggests that a new player should create an account. Not shown to players who have one.</summary>
/// <param name="services">The services that the screen needs.</param>
/// <param name="isLinked">Whether the player has an account.</param>
/// <param name="connect">Opens the sign-in, and returns whether the player has an account afterwards.</param>
public sealed class LinkAccountTutorial(EventScreenServices services, bool isLinked, Func<Task<bool>> connect) : FtueTutorial<bool>("Link Account")
{
    protected override async Task<bool> Run()
    {
        if (isLinked)
            return true;
        SetStep("Link Account Panel");
        TaskCompletionSource closed = new();
        LinkAccountPanel panel = new(services, connect, static () => { });
        panel.Closed += closed.SetResult;
        panel.Open();
        await closed.Task;
        SetStep("Link Account Panel Closed");
        return true;
    }
}

using Zarn.EventScreens;
using Zarn.Ftue;
using Zarn.Ftue.Tutorials;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Offers a newcomer to connect an account. Who has one isn't asked.</summary>
/// <param name="services">What the offer needs of the rest of the game.</param>
/// <param name="isLinked">Whether he has one.</param>
/// <param name="connect">Leads him to it, and says whether it is his own now.</param>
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

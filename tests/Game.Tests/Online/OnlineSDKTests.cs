using Zarn.Online;

namespace Zarn.Game.Tests.Online;

public sealed class OnlineSDKTests
{
    [Fact]
    public void A_guest_signs_in()
    {
        using OnlinePlay play = new();

        play.SignIn();

        Assert.Equal(EOnlineSDKState.WaitForData, play.Online.State);
        Assert.NotEqual(Guid.Empty, play.Online.ProfileId);
    }
}

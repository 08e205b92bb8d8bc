namespace Zarn.League.Tests;

public class AccountTests
{
    [Fact]
    public async Task A_guest_keeps_his_profile_on_his_device_and_after_a_restart()
    {
        await using TestLeague league = await TestLeague.Start();
        Player first = await league.SignIn();
        Player second = await league.SignIn(first.Device);
        Assert.Equal(first.ProfileId, second.ProfileId);
        Assert.NotEqual(first.ProfileId, (await league.SignIn()).ProfileId);

        await league.Restart();
        Assert.Equal(200, (await second.Backend("clock", "now")).Status);
    }

}

/*
 * Stores a flag for one player, signs in another and then the first again, to check that the flag
 * is absent for the second player and still there for the first.
 */
using Zarn.Storage;

namespace Zarn.Game.Tests.Online;

public sealed class PlayerValuesTests
{
    [Fact]
    public void Each_player_has_values_of_their_own_on_the_same_machine()
    {
        using OnlinePlay play = new();
        Guid anna = Guid.NewGuid();
        play.SignIn(anna);
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", true);

        play.SignIn();
        Assert.False(LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", false));

        play.SignIn(anna);
        Assert.True(LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", false));
    }
}

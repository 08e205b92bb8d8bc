/*
 * Checks that a popup count stored under an old key is handed to the first player who reads it,
 * and to nobody after that.
 */
using Zarn.LiveOps.Popups;
using Zarn.Storage;

namespace Zarn.Game.Tests.LiveOps;

public sealed class GiftPopupCountTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    [Theory]
    [InlineData(GiftPopupCount.OldCountKey, 1)]
    [InlineData(GiftPopupCount.OldStatusKey, 0)]
    public void A_count_from_an_earlier_version_goes_to_the_first_player_who_signs_in(string oldKey, int value)
    {
        PlayerSpace player = new("anna", "retail");
        // The lambda reads the variable, so assigning another player later is what signs them in.
        LiteLocalStorageManager.CurrentPlayer = () => player;
        LiteLocalStorageManager.SaveInt(oldKey, value);
        Assert.Equal(1, GiftPopupCount.Value);

        player = new("ben", "retail");
        Assert.Equal(0, GiftPopupCount.Value);
        player = new("anna", "retail");
        GiftPopupCount.Value = 0;
        Assert.Equal(0, GiftPopupCount.Value);
    }
}

using Zarn.Online.Sdk;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;

namespace Zarn.Game.Tests.Shop;

/// <summary>How the question whether cards shall become dust ends.</summary>
public sealed class RecyclingConfirmationTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    /// <summary>What may be on its way must not be sent once more: that would take copies that nobody wanted to give.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData(nameof(ErrorDetails.TimedOut), true)]
    [InlineData(nameof(ErrorDetails.LostInternet), false)]
    public void Only_what_was_refused_can_be_tried_again(string? failure, bool isOver)
    {
        CollectionExample player = new();
        if (failure is not null)
            player.Purse.Answer = PurchaseFailure.Of(failure == nameof(ErrorDetails.TimedOut) ? ErrorDetails.TimedOut : ErrorDetails.LostInternet);
        bool isLeft = false;
        CardRecyclingConfirmation question = new(player.Services, static () => [CollectionExample.Cards[2]]) { Recycled = () => isLeft = true, BalanceOf = static _ => null };
        question.Open();
        _client.Run(1);
        question.OnConfirmButtonPressed();
        _client.Run(3);
        Assert.Single(player.Purse.Applied);
        Assert.Equal((isOver, !isOver), (isLeft, question.IsOpen));
    }
}

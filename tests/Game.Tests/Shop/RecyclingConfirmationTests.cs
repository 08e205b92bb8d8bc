using Zarn.Online;
using Zarn.Online.Errors;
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
    [InlineData("done", true)]
    [InlineData("on its way", true)]
    [InlineData("refused", false)]
    public void Only_what_was_refused_can_be_tried_again(string outcome, bool isOver)
    {
        CollectionExample player = new();
        Code refusal = PurchaseFailure.Of(PurchaseFailure.OfferGone);
        TaskCompletionSource<OnlineAsyncResult<InventoryChange>> end = new();
        if (outcome != "done")
            player.Purse.Answer = outcome == "refused" ? refusal : OnlineAsyncResult.OnItsWay(refusal, end.Task);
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

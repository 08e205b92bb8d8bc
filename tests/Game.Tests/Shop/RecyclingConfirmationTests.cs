/*
 * Checks when the question before recycling closes and when it stays open, by the answer of the
 * purse and by the cards that are left. Both tests open the question on a client stage and let it
 * appear; then one confirms it with a prepared answer, and the other takes its cards away.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;

namespace Zarn.Game.Tests.Shop;

/// <summary>The question before cards are recycled.</summary>
public sealed class RecyclingConfirmationTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    /// <summary>If the request may have arrived, repeating it could recycle more copies than the player has chosen.</summary>
    [Theory]
    [InlineData("done", true)]
    [InlineData("on its way", true)]
    [InlineData("refused", false)]
    public void Only_what_was_refused_can_be_tried_again(string outcome, bool isOver)
    {
        CollectionExample player = new();
        Code refusal = PurchaseFailure.Of(PurchaseFailure.OfferGone);
        // Nothing ever completes this task, so the request stays on its way for the whole test.
        TaskCompletionSource<OnlineAsyncResult<InventoryChange>> end = new();
        // Both other outcomes carry the same code, so the question has to tell them apart by
        // whether the request is still on its way. Without an answer set here, the purse does what
        // is asked.
        if (outcome != "done")
            player.Purse.Answer = outcome == "refused" ? refusal : OnlineAsyncResult.OnItsWay(refusal, end.Task);
        bool isLeft = false;
        CardRecyclingConfirmation question = new(player.Services, static () => [CollectionExample.Cards[2]]) { Recycled = () => isLeft = true, BalanceOf = static _ => null };
        question.Open();
        _client.Run(1);
        question.OnConfirmButtonPressed();
        _client.Run(3);
        Assert.Single(player.Purse.Applied);
        // The two must be opposites: either the question is over and has called Recycled, or it is
        // still open and has not.
        Assert.Equal((isOver, !isOver), (isLeft, question.IsOpen));
    }

    /// <summary>A line-up that is saved late takes them, or they were recycled on another device.</summary>
    [Fact]
    public void Nobody_is_asked_about_cards_that_have_gone_meanwhile()
    {
        CollectionExample player = new();
        // The choice is a function that reads the purse on each call, so the question can find out
        // that fewer cards are left.
        CardRecyclingConfirmation question = new(player.Services, () => [.. player.Purse.CardsInInventory.Value.Values.Take(2)]) { Recycled = static () => { }, BalanceOf = static _ => null };
        question.Open();
        _client.Run(1);
        Assert.Equal(2, question.FindAll<Card>().Count());
        player.Purse.Give(CollectionExample.Thorne);
        // One card remains, so the question goes on about that one alone; it closes only when none
        // is left.
        Assert.Single(question.FindAll<Card>());
        player.Purse.Give(Enumerable.Empty<CardValue>());
        Assert.False(question.IsOpen);
    }
}

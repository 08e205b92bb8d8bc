/*
 * Lists the player's claims beside the details of the selected one, and can accept it while it is
 * pending. The list is read from WaitingClaims at each draw, while _fetched and _accepted report
 * on the two requests. ShowDebugUI passes the claim at the selected index to DisplaySelectedClaim,
 * which calls a helper for each nested part. Those helpers draw a tree node and stop early while
 * it is closed.
 */
using System.Numerics;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's unclaimed rewards, with the details of the selected one.</summary>
internal sealed class ImGuiClaim : ImGuiBaseDebugWindow
{
    /// <summary>
    /// Share of the window's width for the list: a window 1000 wide gives it 400.
    /// </summary>
    private const float ListShare = 0.4f;

    private readonly Answer<List<PlayerClaim>> _fetched = new();
    private readonly Answer<PlayerClaim> _accepted = new();
    /// <summary>
    /// A position in the list of known claims, not a claim id, so the list and the detail pane have
    /// to use the same order.
    /// </summary>
    private int _claimCurrentSelectedIndex;

    public override string GetDebugName() => "Claim";

    protected override void ShowDebugUI()
    {
        WaitingClaims claims = World.Events.Claims;
        if (Gui.Button("Get Claims"))
            _fetched.Take(claims.GetClaims(CancellationToken.None));
        _fetched.Show();
        _accepted.Show();
        if (!Gui.Header("Player Claims"))
            return;
        Gui.Text("Player claim List");
        IReadOnlyList<PlayerClaim> known = claims.PlayerClaims.Value;
        // The details need a claim to look up, so this return has to stay ahead of the panes.
        if (known.Count == 0)
            return;
        float width = Gui.WindowSize.X * ListShare;
        using (Gui.Pane("PlayerClaimList", new Vector2(width, 0), showsBars: true))
        using (Gui.ItemWidth(width))
            Gui.List("", ref _claimCurrentSelectedIndex, [.. known.Select(static claim => $"{claim.ClaimId} ({claim.State})")], height: 10);
        Gui.SameLine();
        using (Gui.Pane("PlayerClaimDetail", showsBars: true))
            DisplaySelectedClaim(claims, known[_claimCurrentSelectedIndex]);
    }

    private void DisplaySelectedClaim(WaitingClaims claims, PlayerClaim claim)
    {
        Gui.Text("Selected Claim Details:");
        // The button sits beside the heading, and just for pending claims; in other states the
        // details are read-only.
        if (claim.State == ClaimState.Pending)
        {
            Gui.SameLine();
            if (Gui.Button("Accept"))
                _accepted.Take(claims.AcceptClaim(claim.ClaimId));
        }
        using Scope indent = Gui.Indent();
        Gui.Text($"Id: {claim.ClaimId}");
        Gui.Text($"State: {claim.State}");
        Gui.Text($"CorrelationKey: {claim.CorrelationKey}");
        Gui.Text($"Creation date: {claim.CreatedAt}");
        if (claim.Obj is { } about)
            DisplaySelectedClaimObj(about);
        else
            Gui.Text("Obj: null");
        DisplaySelectedClaimRewards(claim);
        if (claim.Transaction is { } transaction)
            DisplaySelectedClaimTransaction(transaction);
        else
            Gui.Text("Transaction: null");
    }

    private static void DisplaySelectedClaimObj(PlayerClaimObj about)
    {
        using Scope node = Gui.Tree("Obj:");
        // The scope is disposed when the method returns, so the node is also closed properly on
        // this early exit.
        if (!node.IsOpen)
            return;
        Gui.Text($"Source: {about.Source}");
        using Scope metadata = Gui.Tree("Metadata:");
        if (!metadata.IsOpen)
            return;
        // The order of the arms matters. Missing metadata is caught first, then claims from a
        // source other than Events. An Events claim gives its EventId if the metadata is a
        // ClaimEventMetadata, and otherwise reads "No metadata".
        Gui.Text(about.GetMetadata() switch
        {
            null => "No metadata",
            _ when about.Source != ClaimSource.Events => "Unhandled claim type",
            ClaimEventMetadata won => $"EventId: {won.EventId}",
            _ => "No metadata",
        });
    }

    private static void DisplaySelectedClaimRewards(PlayerClaim claim)
    {
        using Scope rewards = Gui.Tree("Rewards:");
        if (!rewards.IsOpen)
            return;
        // A claim with an offer shows the offer's id in place of its items; the items are listed
        // when OfferId is null.
        if (claim.OfferId is { } offer)
            Gui.Text($"OfferId: {offer}");
        else
            foreach (SecondaryStoreItem item in claim.Items)
                Gui.Text($"ItemId: {item.ItemId}, Quantity: {item.Quantity}");
    }

    private static void DisplaySelectedClaimTransaction(PlayerClaimTransaction transaction)
    {
        using Scope node = Gui.Tree("Transaction:");
        if (!node.IsOpen)
            return;
        Gui.Text($"TransactionId: {transaction.TransactionId}");
        using Scope items = Gui.Tree("Items:");
        // Scopes declared this way are disposed in reverse order, so the inner node ends before
        // the outer one, as nested ImGui nodes require.
        if (!items.IsOpen)
            return;
        foreach (InventoryItem item in transaction.Items)
        {
            Gui.Text($"ItemId: {item.ItemId}");
            using (Gui.Indent())
                Gui.Text($"Quantity: {item.Quantity}, QuantityBefore: {item.QuantityBefore}");
        }
    }
}

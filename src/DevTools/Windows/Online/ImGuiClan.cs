/*
 * Runs club actions by hand and shows what the clan manager holds: the club, its members,
 * requests, invitations, chest and code. ShowDebugUI reads the club and passes it to the display
 * methods, which choose their controls by whether there is a club and whether the player is its
 * captain. Actions that return the player's own club go through Change into one shared answer,
 * drawn at the top; other requests have answers of their own. Club, requests and chest are drawn
 * from the manager's values, but search results, the club found by id and the club code come from
 * their answers.
 */
using Zarn.Clans;
using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Storage;
using Zarn.Store;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Buttons for all actions with clubs.</summary>
internal sealed class ImGuiClan : ImGuiBaseDebugWindow
{
    /// <summary>
    /// Limits for the text fields. A Guid in its usual form has 32 digits and 4 hyphens, which
    /// makes 36; DisplayGetClanById also uses this as the exact length to wait for.
    /// </summary>
    private const int GuidLength = 36, ClanNameLength = 16, ClanDescriptionLength = 72, ClanLogoLength = 256, ClanCodeLength = 7;
    private const string BenefitKey = "Club-Benefits";

    /// <summary>
    /// Shared by the actions on the player's own club, so a single place in the window reports on
    /// them.
    /// </summary>
    private readonly Answer<OwnClan> _change = new();
    private readonly Answer<ClanCode> _code = new();
    private readonly Answer<PlayerClaim> _claim = new();
    private readonly Answer<List<PlayerClaim>> _claims = new();
    private readonly Answer<Nothing> _chest = new();
    private readonly Answer<ClanChestProgression> _progression = new();
    /// <summary>
    /// This answer and the next aren't readonly, because each new search or lookup puts a fresh one
    /// in place. The old result is thus gone while the new one is awaited.
    /// </summary>
    private Answer<List<ClanBase>> _search = new();
    private Answer<ClanBase> _clanById = new();
    private string _inviteeProfileId = "", _searchPattern = "", _joinClanId = "", _clanId = "", _clanCode = "";
    private int _searchPage = 1, _searchPageSize = 10;
    // The fields for a club's data, and the club from which they were filled.
    private string _clanName = "", _clanDescription = "", _clanLogo = "", _clanBackgroundColor = "";
    /// <summary>
    /// Has to start as true: without a club, FillForm finds null equal to the initial
    /// _clanFieldsSet and returns, so the form for a new club shows this value.
    /// </summary>
    private bool _clanDisplayNamePlate = true;
    private ClanPrivacyType _clanPrivacyType;
    /// <summary>
    /// Null means that the fields belong to no club, which is also the state for creating one.
    /// </summary>
    private Guid? _clanFieldsSet;

    private static IClanManager Clans => World.Clans.Clans;

    public override string GetDebugName() => "Clan";

    protected override void ShowDebugUI()
    {
        ClanData? clan = Clans.Clan.Value.Clan;
        // Drawn outside the headers, so the outcome of an action can be seen even when its section
        // is closed.
        _change.Show();
        if (Gui.Header("My Clan"))
            DisplayClan(clan);
        if (Gui.Header("Clan Search"))
            DisplayClanSearch();
        if (Gui.Header("Get Clan by ID"))
            DisplayGetClanById();
        if (Gui.Header("Join Requests"))
        {
            Gui.Heading("Clan Pending Join Requests");
            DisplayClanJoinRequests(clan);
            Gui.Heading("Player Join a Clan");
            DisplayJoinClan(clan);
            Gui.Heading("Player Pending Join Requests");
            DisplayPlayerPendingJoinRequests();
        }
        if (Gui.Header("Invitations"))
        {
            Gui.Heading("Player Pending Invitations");
            DisplayPendingInvitations();
            if (Clans.IsCaptain)
            {
                Gui.Heading("Invite To My Clan");
                DisplayInviteToClan();
            }
        }
        if (Gui.Header("Clan Chest"))
            using (Gui.Indent())
                DisplayClanChestInfos(clan);
        if (Gui.Header("Club Codes"))
            DisplayClanCodeInfos(clan);
        if (Gui.Header("Club Benefit"))
            SetClanBenefit();
    }

    private static void ShowId(Guid id)
    {
        Gui.Text($"Id: {id}");
        // The label is the same wherever an id is shown, so the id itself keeps the buttons apart.
        using (Gui.Id($"{id}"))
            if (Gui.Button("Copy to Clipboard"))
                Gui.Copy($"{id}");
    }

    /// <summary>
    /// Fills eight cells in the order of the headings in DisplayClanSearch and DisplayGetClanById,
    /// so a change here needs the same change in both. The search adds the members as a ninth cell.
    /// </summary>
    private static void ShowRow(ClanBase clan)
    {
        Gui.Cell($"{clan.Id}");
        Gui.Cell($"{clan.OwnerId}");
        Gui.Cell(clan.Name);
        Gui.Cell(clan.Description);
        Gui.Cell(clan.Logo);
        Gui.Cell(clan.BackgroundColor);
        Gui.Cell($"{clan.DisplayNamePlate}");
        Gui.Cell($"{clan.PrivacyType}");
    }

    private void Change(Task<OnlineAsyncResult<OwnClan>> change) => _change.Take(change);

    private void DisplayClan(ClanData? clan)
    {
        bool isOwner = Clans.IsCaptain;
        if (clan is null)
            Gui.Text("Player is not member of a clan");
        else
        {
            Gui.Text(isOwner ? "You are owner of this clan" : "You are NOT owner of this clan");
            ShowId(clan.Id);
            Gui.Text($"Name: {clan.Name}");
            Gui.Text($"Description: {clan.Description}");
            Gui.Text($"Logo: {clan.Logo}");
            Gui.Text($"Background Color: {clan.BackgroundColor}");
            Gui.Text($"Display Name Plate: {clan.DisplayNamePlate}");
            Gui.Text($"Privacy Type: {clan.PrivacyType}");
            Gui.Text("Members:");
            DisplayMembers(clan, isOwner);
            if (Gui.Button("Refresh Clan"))
                Change(Clans.GetClan(CancellationToken.None));
            // The owner can delete the club but isn't offered to leave it; for other members it is
            // the other way round.
            if (isOwner && Gui.Button("Delete Clan"))
                Change(Clans.DeleteClan());
            if (!isOwner && Gui.Button("Leave Clan"))
                Change(Clans.LeaveClan());
        }
        // Has to run before DisplayForm, so that the form opens with the data of this club. It
        // also runs for members who see no form, so the fields are ready if they become owner.
        FillForm(clan);
        // The form serves to create a club when there is none and to update it for the owner;
        // other members don't get it.
        if (clan is null || isOwner)
            DisplayForm(clan);
        Gui.NewLine();
    }

    private void DisplayMembers(ClanData clan, bool isOwner)
    {
        using Scope table = Gui.Table("Members", "ProfileId", "Added At", "");
        if (!table.IsOpen)
            return;
        int row = 0;
        foreach (ClanMember member in clan.Members)
        {
            Gui.Cell($"{member.ProfileId}");
            Gui.Cell($"{member.AddedAt}");
            Gui.Cell();
            // The buttons have the same labels in each row, so the row number serves as their id.
            using (Gui.Id(row++))
            {
                // The player himself is checked first, so an owner gets no buttons to kick or
                // promote himself. The text "Owner" is therefore seen just by other members.
                if (Clans.IsSelf(member.ProfileId))
                    Gui.Text("You");
                else if (isOwner)
                {
                    if (Gui.Button("Kick"))
                        Change(Clans.KickMember(member.ProfileId));
                    Gui.SameLine();
                    if (Gui.Button("Set as Clan Owner"))
                        Change(Clans.ChangeOwner(member.ProfileId));
                }
                else if (member.ProfileId == clan.OwnerId)
                    Gui.Text("Owner");
            }
        }
    }

    /// <summary>Fills the fields from a club, once for each.</summary>
    private void FillForm(ClanData? clan)
    {
        // Two nulls count as equal here, so a player without a club also passes through just once
        // after a change. Filling the fields at each draw would overwrite what is being typed. The
        // comparison is by id, so refreshed data of the same club doesn't replace the text either.
        if (clan?.Id == _clanFieldsSet)
            return;
        _clanFieldsSet = clan?.Id;
        (_clanName, _clanDescription, _clanLogo, _clanBackgroundColor, _clanDisplayNamePlate, _clanPrivacyType) =
            clan is null ? ("", "", "", "", true, ClanPrivacyType.Public) : (clan.Name, clan.Description, clan.Logo, clan.BackgroundColor, clan.DisplayNamePlate, clan.PrivacyType);
    }

    private void DisplayForm(ClanData? clan)
    {
        Gui.Separator();
        Gui.NewLine();
        Gui.Field("Name", ref _clanName, ClanNameLength);
        Gui.Field("Description", ref _clanDescription, ClanDescriptionLength);
        Gui.Field("Logo", ref _clanLogo, ClanLogoLength);
        Gui.Field("Background Color", ref _clanBackgroundColor, ClanLogoLength);
        Gui.CheckBox("Display Name Plate", ref _clanDisplayNamePlate);
        Gui.Choice("Privacy Type", ref _clanPrivacyType);
        // Built anew at each draw, so a click sends what the fields hold at that moment. Of the
        // two buttons below, just one is drawn, depending on whether there is a club.
        ClanForm form = new(_clanName, _clanDescription, _clanLogo, _clanBackgroundColor, _clanDisplayNamePlate, _clanPrivacyType);
        if (clan is null && Gui.Button("Create Clan"))
            Change(Clans.CreateClan(form));
        if (clan is not null && Gui.Button("Update Clan"))
            Change(Clans.UpdateClan(form));
    }

    private void DisplayClanSearch()
    {
        Gui.Field("Name pattern (could be empty)", ref _searchPattern, ClanNameLength);
        Gui.Field("Page", ref _searchPage);
        Gui.Field("Page Size", ref _searchPageSize);
        // The numbers are checked before the button is drawn, so it disappears while the page or
        // the page size is below 1.
        if (_searchPage > 0 && _searchPageSize > 0 && Gui.Button("Search"))
        {
            _search = new();
            _search.Take(Clans.SearchClans(_searchPage, _searchPageSize, _searchPattern, privacy: null, CancellationToken.None));
        }
        _search.Show();
        // Ends here until a search has given a result. An empty result goes on and prints "0 clans
        // found".
        if (_search.Result is not { } found)
            return;
        Gui.NewLine();
        Gui.Text($"{found.Count} clans found");
        using Scope table = found.Count > 0
            ? Gui.Table("Search", "Clan ID", "Owner ID", "Name", "Description", "Logo", "Background Color", "Display Name Plate", "Privacy Type", "Members")
            : default;
        // Also ends the method for an empty result, where a default Scope, which has to count as
        // not open, stands in for the table.
        if (!table.IsOpen)
            return;
        foreach (ClanBase clan in found)
        {
            ShowRow(clan);
            // The members share one cell, with an id on each line.
            Gui.Cell(string.Join('\n', clan.Members.Select(static member => member.ProfileId)));
        }
    }

    private void DisplayGetClanById()
    {
        Gui.Field("Clan ID", ref _clanId, GuidLength);
        // The checks run from left to right: the button appears once 36 characters are typed, and
        // the text is parsed after a click. Text of the right length that isn't a Guid sends
        // nothing.
        if (_clanId.Length == GuidLength && Gui.Button("Get Clan") && Guid.TryParse(_clanId, out Guid id))
        {
            _clanById = new();
            _clanById.Take(Clans.GetClanById(id, CancellationToken.None));
        }
        _clanById.Show();
        if (_clanById.Result is not { } clan)
            return;
        // The table has a block of its own, so that it ends before the members are listed below
        // it.
        using (Scope table = Gui.Table("ById", "Clan ID", "Owner ID", "Name", "Description", "Logo", "Background Color", "Display Name Plate", "Privacy Type"))
            if (table.IsOpen)
                ShowRow(clan);
        Gui.NewLine();
        Gui.Text("Members:");
        Gui.Separator();
        foreach (ClanMember member in clan.Members)
            Gui.Text($"{member.ProfileId}");
    }

    private void DisplayClanJoinRequests(ClanData? clan)
    {
        if (clan is null)
        {
            Gui.Text("The player need to be in a clan to see join requests");
            return;
        }
        // This button and the one for the player's own requests read the same, and the endings
        // ###clan and ###player give them different ids. DisplayPending also builds the table's
        // name from this text.
        DisplayPending("Get Join Requests###clan", Clans.ClanPendingJoinRequests.Value, "No pending join request", ["Requester Profile ID", "Expiration"],
            static request => [$"{request.RequesterProfileId}", $"{request.ExpiresAt}"],
            request =>
            {
                // Other members see the requests too, but get a text in place of the buttons.
                if (!Clans.IsCaptain)
                    Gui.Text("Only the owner can Accept or Decline");
                else
                    Answer(() => Clans.AcceptJoinRequest(request.RequesterProfileId), () => Clans.DeclineJoinRequest(request.RequesterProfileId));
            });
    }

    private void DisplayJoinClan(ClanData? clan)
    {
        if (clan is not null)
        {
            Gui.Text("Already in a clan");
            return;
        }
        Gui.Field("Clan ID###join", ref _joinClanId, GuidLength);
        // A click with text that isn't a Guid does nothing.
        if (Gui.Button("Send Join Request") && Guid.TryParse(_joinClanId, out Guid id))
            Change(Clans.SendJoinRequest(id));
        Gui.NewLine();
    }

    /// <summary>
    /// GroupId is what the column "Clan ID" shows, and also what cancels the request, so no
    /// separate request id is needed.
    /// </summary>
    private void DisplayPlayerPendingJoinRequests() => DisplayPending(
        "Get Join Requests###player", Clans.ProfilePendingJoinRequests.Value, "No pending join request", ["Clan ID", "Created At", "Expires At"],
        static request => [$"{request.GroupId}", $"{request.CreatedAt}", $"{request.ExpiresAt}"],
        request =>
        {
            if (Gui.Button("Cancel Join Request"))
                Change(Clans.CancelJoinRequest(request.GroupId));
        });

    /// <summary>
    /// Both replies are made with the club's id from the invitation; the inviter's id is just
    /// shown.
    /// </summary>
    private void DisplayPendingInvitations() => DisplayPending(
        "Get Invitations", Clans.ProfilePendingInvitations.Value, "No pending invitations", ["Clan ID", "Inviter ID", "Expiration"],
        static invitation => [$"{invitation.GroupId}", $"{invitation.InviterProfileId}", $"{invitation.ExpiresAt}"],
        invitation => Answer(() => Clans.AcceptInvitation(invitation.GroupId), () => Clans.DeclineInvitation(invitation.GroupId)));

    /// <summary>Open invitations or requests, a row each, with buttons for the possible actions.</summary>
    private void DisplayPending<T>(string refresh, IReadOnlyList<T>? pending, string nothing, string[] columns, Func<T, string[]> describe, Action<T> showButtons)
    {
        // The club, its requests and the player's own ones come with the same answer.
        if (Gui.Button(refresh))
            Change(Clans.GetClan(CancellationToken.None));
        // This pattern covers both null and an empty list, so past this point there is at least
        // one row.
        if (pending is not { Count: > 0 })
        {
            Gui.Text(nothing);
            return;
        }
        using Scope table = Gui.Table($"{refresh} table", [.. columns, ""]);
        if (!table.IsOpen)
            return;
        foreach ((int row, T one) in pending.Index())
        {
            // The table has one more column than the names passed in, for the buttons. The
            // callback must return a cell for each name: two names need two cells, and the empty
            // cell after them starts the third column.
            foreach (string cell in describe(one))
                Gui.Cell(cell);
            Gui.Cell();
            // Accept, Decline and Cancel repeat in each row, so the row number tells them apart.
            using (Gui.Id(row))
                showButtons(one);
        }
    }

    private void DisplayInviteToClan()
    {
        Gui.Field("Profile ID", ref _inviteeProfileId, GuidLength);
        if (Gui.Button("Invite") && Guid.TryParse(_inviteeProfileId, out Guid id))
            Change(Clans.SendInvitation(id));
    }

    /// <summary>
    /// Takes functions and not tasks, because calling them is what starts a request. Passing tasks
    /// would send both an accept and a decline at each draw of a row.
    /// </summary>
    private void Answer(Func<Task<OnlineAsyncResult<OwnClan>>> accept, Func<Task<OnlineAsyncResult<OwnClan>>> decline)
    {
        if (Gui.Button("Accept"))
            Change(accept());
        Gui.SameLine();
        if (Gui.Button("Decline"))
            Change(decline());
    }

    private void DisplayClanChestInfos(ClanData? clan)
    {
        // The answer is reduced to a Nothing, so _chest reports just on the request. The
        // configuration itself is read from Clans.ClanChest below.
        if (Gui.Button("Refresh ClanChest"))
            _chest.Take(Nothing.Of(OnlineSDK.Instance.Get<ClanManager>().GetClanChestConfig(CancellationToken.None)));
        _chest.Show();
        if (Gui.Header("Clan Chest Config"))
            DisplayClanChestConfig(Clans.ClanChest.Value);
        // The configuration above can be seen without a club; progression and claims are left out
        // then.
        if (clan is null)
            return;
        if (Gui.Button("Refresh ClanChestProgression"))
            _progression.Take(Clans.GetClanChestProgression(CancellationToken.None));
        _progression.Show();
        if (Gui.Header("Clan Chest Progression"))
            DisplayClanChestProgression(Clans.ClanChestProgression.Value);
        if (Gui.Header("Clan Chest Claims"))
            DisplayClanChestClaims(World.Events.Claims);
    }

    private static void DisplayClanChestConfig(ClanChest? chest)
    {
        if (chest is null)
        {
            Gui.Text("No clan chest configurations.");
            return;
        }
        ShowId(chest.Id);
        Gui.Text($"Visibility Starts at: {chest.VisibilityStartsAt:O}");
        Gui.Text($"Visibility Ends at: {chest.VisibilityEndsAt:O}");
        Gui.Text($"Applicability Starts at: {chest.ApplicabilityStartsAt:O}");
        Gui.Text($"Applicability Ends at: {chest.ApplicabilityEndsAt:O}");
        Gui.Text($"Banking Ends at: {chest.BankingEndsAt:O}");
        Gui.Text($"TierInterval: {chest.TierInterval}");
        using Scope tiers = Gui.Tree("Tiers");
        if (!tiers.IsOpen)
            return;
        foreach (ClanChestTier tier in chest.Tiers)
        {
            using Scope node = Gui.Tree($"{tier.Order}");
            // A closed tier is skipped, and the loop goes on. The scope belongs to one turn of the
            // loop, so each node ends before the next begins.
            if (!node.IsOpen)
                continue;
            Gui.Text($"Order: {tier.Order}");
            Gui.Text($"CustomTierInterval: {tier.CustomTierInterval}");
            Gui.Text($"OfferId: {tier.OfferId}");
            using Scope rewards = Gui.Tree("Rewards");
            if (rewards.IsOpen)
                foreach (SecondaryStoreItem reward in tier.Rewards)
                    Gui.Text($"{reward.ItemId} : {reward.Quantity}");
        }
    }

    private static void DisplayClanChestProgression(ClanChestProgression? progression)
    {
        if (progression is null)
        {
            Gui.Text("No clan chest progressions.");
            return;
        }
        Gui.Text($"SeasonId: {progression.SeasonId}");
        Gui.Text($"SpaceId: {progression.SpaceId}");
        Gui.Text($"GroupdId: {progression.GroupdId}");
        Gui.Text($"CurrentTier: {progression.CurrentTier}");
        Gui.Text($"CurrentTierProgression: {progression.CurrentTierProgression}");
        Gui.Text($"TotalProgression: {progression.TotalProgression}");
        using Scope members = Gui.Tree("Progression");
        if (members.IsOpen)
            foreach ((Guid member, ClanChestMemberProgression own) in progression.Progressions)
                Gui.Text($"{member} : {own.Progression}");
    }

    private void DisplayClanChestClaims(WaitingClaims claims)
    {
        if (Gui.Button("Refresh Claims"))
            _claims.Take(claims.GetClaims(CancellationToken.None));
        _claims.Show();
        _claim.Show();
        // Keeps just claims whose source is GroupBattlepass. If the player has other claims but
        // none of these, the text below still says that there are none.
        PlayerClaim[] chests = [.. PlayerClaimList.BySource(claims.PlayerClaims.Value, ClaimSource.GroupBattlepass)];
        if (chests.Length == 0)
            Gui.Text("No clan chest claims available.");
        foreach (PlayerClaim claim in chests)
        {
            Gui.Text($"Id: {claim.ClaimId}");
            // A claim without Obj, or with metadata of another type, leaves the tier empty instead
            // of failing.
            Gui.Text($"Tier: {(claim.Obj?.GetMetadata() as ClaimClanChestMetadata)?.Tier}");
            Gui.Text($"OfferId: {claim.OfferId}");
            Gui.Text($"Rewards: [{string.Join(',', claim.Items.Select(static item => $"{item.ItemId} (x{item.Quantity})"))}]");
            // Just pending claims can be accepted; others show their state. The claim's id keeps
            // the equally named buttons apart.
            if (claim.State != ClaimState.Pending)
                Gui.Text($"State: {claim.State}");
            else
                using (Gui.Id($"{claim.ClaimId}"))
                    if (Gui.Button("Accept Claim"))
                        _claim.Take(claims.AcceptClaim(claim.ClaimId));
        }
    }

    private void DisplayClanCodeInfos(ClanData? clan)
    {
        _code.Show();
        // Without a club, a code can just be entered to join one; the return keeps the buttons for
        // fetching and generating codes to members.
        if (clan is null)
        {
            Gui.Field("Enter Club Code", ref _clanCode, ClanCodeLength);
            if (Gui.Button("Join Club"))
                Change(Clans.ValidateClanCode(_clanCode));
            return;
        }
        if (Gui.Button("Retrieve Club Code"))
            _code.Take(Clans.RetrieveClanCode(CancellationToken.None));
        // The kept answer may be from a club that the player was in before, so its code counts
        // just when the club's id matches. With no result yet, the comparison fails and the code
        // is null as well.
        ClanCode? code = _code.Result?.ClanId == clan.Id ? _code.Result : null;
        // Without a code both lines are still drawn, but empty, so the button below stays in its
        // place when a code arrives.
        Gui.Text(code is null ? "" : $"Current Club Code: {code.Code}");
        // Worked out at each draw, so it counts down. The cast drops the fraction and Max stops at
        // zero: 90.7 seconds left give "90s", and an expired code gives "0s".
        Gui.Text(code is null ? "" : $"Expires In: {Math.Max(0, (long)(code.ExpiresAt - World.Basics.Clock.UtcNow).TotalSeconds)}s");
        if (Gui.Button("Generate New Club Code"))
            _code.Take(Clans.GenerateClanCode());
    }

    /// <summary>
    /// The status is read from local storage at each draw, so a reset shows as 0 from the next draw
    /// on. The reset saves a 0 and doesn't remove the key.
    /// </summary>
    private static void SetClanBenefit()
    {
        Gui.Text($"Club Benefit status {LiteLocalStorageManager.GetInt(BenefitKey)}");
        if (Gui.Button("Reset Club Benefit Key"))
            LiteLocalStorageManager.SaveInt(BenefitKey, 0);
        Gui.NewLine();
    }
}

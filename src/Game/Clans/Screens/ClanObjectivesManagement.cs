/*
 * Shows the pennant, description, chest and ranked members of the player's club, and reports the
 * start and end of a visit for tracking. A change of the club reaches Show, which fetches profiles
 * only if it finds members that weren't asked for yet, and otherwise just rebuilds the rows.
 * ShowMembers holds the rows back while the waiting element is active, and the first search to
 * deliver turns that off. A change of the chest's progression rebuilds the rows, too, and sends
 * the start report if it is still due.
 */
using System.Text.Json;
using Material.Icons;
using Zarn.Accounts;
using Zarn.Clans.Chests;
using Zarn.Online;
using Zarn.Online.Retries;
using Zarn.Online.Tracking;
using Zarn.UI.Avatars;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>
/// The page of the player's own club: its chest, and the members with their points. It closes when the player is no longer in a club.
/// </summary>
public sealed class ClanObjectivesManagement : Page
{
    private const float PennantAt = 24, DescriptionAt = 292, FirstAt = 424, BelowMembers = 56, WaitingHeight = 240, InviteGap = 40;

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(30));

    private readonly ClanServices _services;
    private readonly IconButton _settings;
    private readonly Element _top = new() { Height = FirstAt };
    private readonly Column _members = new() { Padding = new Insets(0, 0, 0, BelowMembers) };
    private readonly Element _waiting = new() { Height = WaitingHeight, Children = [Lamps.InRow()] };
    private IReadOnlyDictionary<Guid, ProfileData> _profiles = new Dictionary<Guid, ProfileData>();
    /// <summary>
    /// The members of the latest search. Find compares this object by reference to recognise an
    /// outdated search, so replace the set and don't change it in place.
    /// </summary>
    private HashSet<Guid> _askedFor = [];
    /// <summary>
    /// The last club in which the player was a member. It is kept when he leaves, so that
    /// OnDisabled can still name it.
    /// </summary>
    private ClanData? _shown;
    /// <summary>
    /// Cleared in OnDisabled, so that each time the page is enabled it can send one start report.
    /// </summary>
    private bool _isTracked;

    public ClanObjectivesManagement(ClanServices services)
    {
        _services = services;
        _settings = new IconButton(MaterialIconKind.Cog) { Press = OpenSettings };
        Children =
        [
            new ScreenBar(default, Close) { Right = [_settings] },
            new ScrollView
            {
                Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
                Content = new Element
                {
                    Place = Place.Top(),
                    Children =
                    [
                        new Column
                        {
                            Place = Place.TopCentre(0, Stage.UsualCanvas.X),
                            Children = [_top, new Column { Padding = new Insets(ListRow.SideMargin, 0), Children = [new ClanChestPanel(services)] }, _waiting, _members],
                        },
                    ],
                },
            },
            new ListEnd(),
        ];
        Follow(services.Clans.Clan, Show);
        Follow(services.Faces, _ =>
        {
            // Fetches the same members again when the faces change. The copy is a new object,
            // which makes any older search drop its result. While the page still waits, no rows
            // are there to refresh.
            if (!_waiting.Active)
                Forget(Find([.. _askedFor]));
        });
        Follow(services.Clans.ClanChestProgression, known =>
        {
            ShowMembers();
            TrackStart(known);
        });
        if (services.Ways.Newcomers is { } newcomers)
            Follow(newcomers, count => _settings.Badge = count > 0 && services.Clans.IsCaptain ? Badge.Dot : 0);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The answer isn't used here, because the constructor already follows the progression.
        Forget(_services.Clans.GetClanChestProgression(Gone));
    }

    protected override void OnDisabled()
    {
        if (_shown is { } clan)
            TrackingEvents.SendOnContextStopClanObjective($"{clan.Id}");
        _isTracked = false;
        base.OnDisabled();
    }

    private void Show(OwnClan own)
    {
        // A club that is merely unknown doesn't close the page, which then keeps what it shows.
        if (!own.IsMember)
        {
            // The player has left the club or was removed, or it was deleted.
            if (own.IsWithout)
                Close();
            return;
        }
        _shown = own.Clan;
        _top.Children =
        [
            new Pennant(own.Clan.GetPennant(), own.Clan.Name) { Position = new(ListRow.SideMargin, PennantAt) },
            new LocalizedText(TextData.Literal(own.Clan.Description), TextStyle.Body, Palette.TextDiamond2) { Place = Place.Top(DescriptionAt, margin: ListRow.SideMargin), MaxLines = 2 },
        ];
        HashSet<Guid> members = [.. own.Clan.Members.Select(static member => member.ProfileId)];
        // If A, B and C were asked for and C leaves, {A, B} is a subset and only the rows are
        // rebuilt. If D joins, the set is no subset and a new search starts for all members.
        if (members.IsSubsetOf(_askedFor))
            ShowMembers();
        else
            Forget(Find(members));
    }

    /// <summary>Fetches the members' profiles. Until they come, and for those who have none, the rows are shown without names.</summary>
    private Task Find(HashSet<Guid> members)
    {
        _askedFor = members;
        return _pauseAfterFailure.Repeat(async () =>
        {
            OnlineAsyncResult<Dictionary<Guid, ProfileData>> found = await _services.FindManagers(members, Gone);
            // A newer search has replaced the set, or the page is gone. True ends the repeating,
            // and the late result is not used.
            if (_askedFor != members || !Exists)
                return true;
            // A failed search has no result, so the profiles from before stay in use.
            _profiles = found.Result ?? _profiles;
            // Must come before ShowMembers, which returns at once while this is active. It happens
            // after a failure, too, so rows without names appear while the search is repeated.
            _waiting.Active = false;
            ShowMembers();
            return found.IsSuccess;
        }, Gone);
    }

    private void ShowMembers()
    {
        if (_shown is not { } clan || _waiting.Active)
            return;
        int years = clan.GetYears();
        // The rank is the position in the sorted list, so two members with equal scores still get
        // different ranks, such as 1 and 2.
        _members.Children = [.. _services.Clans.SortMembersByScore().Select((member, index) => MakeRow(clan, member, index + 1, years))];
        // Added after the assignment above, which replaces all children. Only a captain who is the
        // sole member gets this button.
        if (clan.Members.Count == 1 && _services.Clans.IsCaptain && _services.Ways.Invite is { } invite)
            _members.Children.Add(new Row { Padding = new Insets(0, InviteGap, 0, 0), Along = Align.Centre, Children = [new Button(Texts.Club_Menu_Invite, icon: MaterialIconKind.AccountPlus) { Press = invite }] });
    }

    private PlaceRow MakeRow(ClanData clan, ClanMember member, int rank, int years)
    {
        ProfileData? profile = _profiles.GetValueOrDefault(member.ProfileId);
        PlaceRow row = ClanMemberEntry.Make(_services, clan, member.ProfileId, profile, rank, years);
        row.Detail = Texts.Level_Level(ClanMemberEntry.GetLevel(_services, member.ProfileId, profile));
        row.Points = NumberLocalizationHelper.FormatNumber(member.ChestScore, 2);
        return row;
    }

    /// <summary>Reports once how full the chest was when the player opened the page.</summary>
    private void TrackStart(ClanChestProgression? known)
    {
        // Returns without setting the flag when something is missing, so a later change of the
        // progression can try again.
        if (_isTracked || known is null || _shown is not { } clan || _services.Clans.ClanChest.Value is not { } chest || !ClanChestPanel.IsThere(_services))
            return;
        _isTracked = true;
        // Stopping at the first higher tier relies on the sorted order. With a current tier of 2
        // and orders 1, 2 and 3, the first two are reported.
        IEnumerable<string> reached = chest.GetSortedTiers().TakeWhile(tier => tier.Order <= known.CurrentTier)
            .Select(static tier => JsonSerializer.Serialize(new { Milestone = tier.Order, RewardsId = string.Join(',', tier.Rewards.Select(static reward => reward.ItemId)) }));
        // Becomes an empty string if the player isn't among the members.
        string self = $"{clan.Members.Find(member => _services.Clans.IsSelf(member.ProfileId))?.ProfileId}";
        // The reached tiers are joined without a separator, so two of them are sent as one JSON
        // object directly after the other, not as an array.
        TrackingEvents.SendOnContextStartClanObjective($"{clan.Id}", $"{clan.PrivacyType}", self, known.CurrentTier, string.Concat(reached));
    }

    private void OpenSettings()
    {
        if (_services.Clans.Clan.Value.IsMember)
            ClanSettings.Open(_services, this);
    }
}

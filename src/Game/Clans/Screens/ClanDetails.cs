using Zarn.Accounts;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>A club that the player could join, with its members. They can join or ask to, answer an invitation, or withdraw a request.</summary>
public sealed class ClanDetails : Page
{
    private const float PennantAt = 136, DescriptionAt = 404, FactsAt = 476, FactsHeight = 104, HeadingAt = 620, MembersAt = 656, Foot = 200, FootWithNotice = 272, BelowMembers = 56, AccessGap = 16;

    private readonly ClanServices _services;
    private readonly Element _top = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X, MembersAt) };
    private readonly Column _members = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Padding = new Insets(0, 0, 0, BelowMembers) };
    private readonly Fetched<Found> _found;
    private readonly Element _foot = new() { Place = Place.Fill() };
    private ClanBase _clan;
    private (Way Way, int Members, ClanPrivacyType Privacy)? _shown;
    private bool _hadNoClan;

    /// <param name="services">What clubs need.</param>
    /// <param name="clan">The club as the list showed it; it is read anew.</param>
    public ClanDetails(ClanServices services, ClanBase clan)
    {
        (_services, _clan) = (services, clan);
        _found = new Fetched<Found>(Find, Show)
        {
            Content = new Element { Place = Place.Fill(), Children = [new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [_members] } }, new ListEnd()] },
        };
        Children = [new ScreenBar(default, Close), _top, _found, _foot];
        ShowClan();
        Follow(services.Clans.ProfilePendingInvitations, _ => ShowWay());
        Follow(services.Clans.ProfilePendingJoinRequests, _ => ShowWay());
        Follow(services.Clans.Clan, ShowMembership);
    }

    /// <summary>The buttons that the page offers.</summary>
    private enum Way { None, Join, Withdraw, Answer }

    private async Task<OnlineAsyncResult<Found>> Find(CancellationToken gone)
    {
        OnlineAsyncResult<ClanBase> clan = await _services.Clans.GetClanById(_clan.Id, gone);
        if (clan.Failed)
        {
            if (clan.Error.PlatformSpecificCode == (int)CustomErrorClanCode.ClanNotFound)
                Refuse(clan.Error);
            return clan.Error;
        }
        // If the profiles can't be had, the members are shown without names.
        OnlineAsyncResult<Dictionary<Guid, ProfileData>> profiles = await _services.FindManagers([.. clan.Result.Members.Select(static member => member.ProfileId)], gone);
        return new Found(clan.Result, profiles.Result ?? []);
    }

    private void Show(Found found)
    {
        _clan = found.Clan;
        ShowClan();
        ShowWay();
        _members.Children = [.. _clan.Members.Select((member, index) =>
        {
            ProfileData? profile = found.Profiles.GetValueOrDefault(member.ProfileId);
            PlaceRow row = ClanMemberEntry.Make(_services, _clan, member.ProfileId, profile, index + 1);
            row.Points = ClanMemberEntry.GetLevel(_services, member.ProfileId, profile);
            return row;
        })];
    }

    private void ShowClan() => _top.Children =
    [
        new Pennant(_clan.GetPennant(), _clan.Name) { Position = new(ListRow.SideMargin, PennantAt) },
        new LocalizedText(TextData.Literal(_clan.Description), TextStyle.Body, Palette.TextDiamond2) { Place = Place.Top(DescriptionAt, margin: ListRow.SideMargin), MaxLines = 2 },
        new Row
        {
            Place = Place.Top(FactsAt, FactsHeight, ListRow.SideMargin),
            Gap = AccessGap,
            Children =
            [
                new Icon(_clan.PrivacyType.GetIcon(), Palette.TextDiamond2, 40),
                new LocalizedText(_clan.PrivacyType.GetLabel(), TextStyle.Label, Palette.TextDiamond2) { Grow = 1 },
                new OutOf(_clan.Members.Count, _services.Clans.MaxClanSize, TextStyle.Score, TextStyle.Head),
            ],
        },
        new Row
        {
            Place = Place.Top(HeadingAt, margin: ListRow.SideMargin),
            Children = [new LocalizedText(Texts.Club_Members, TextStyle.Small, Palette.TextDiamond3) { Grow = 1 }, new LocalizedText(Texts.Profile_Level, TextStyle.Small, Palette.TextDiamond3)],
        },
    ];

    /// <summary>Leads a player who gets into a club to that one, whichever club the page shows and however he was let in.</summary>
    private void ShowMembership(OwnClan own)
    {
        bool hasJoined = own.IsMember && _hadNoClan;
        // It may be unknown for a while whether he was let in.
        if (own.IsKnown)
            _hadNoClan = own.IsWithout;
        ShowWay();
        if (hasJoined)
            _services.Ways.GoToClan();
    }

    /// <summary>Shows the buttons that fit now. Invitations and requests may end on another device or by the captain's answer.</summary>
    private void ShowWay()
    {
        IClanManager clans = _services.Clans;
        Way way = !clans.Clan.Value.IsWithout ? Way.None
            : clans.ProfilePendingInvitations.Value.Any(IsOfClan) ? Way.Answer
            : clans.ProfilePendingJoinRequests.Value.Any(IsOfClan) ? Way.Withdraw
            : Way.Join;
        (Way, int, ClanPrivacyType) now = (way, _clan.Members.Count, _clan.PrivacyType);
        if (now == _shown)
            return;
        bool hasEnded = way == Way.Join && _shown is { Way: Way.Answer or Way.Withdraw };
        _shown = now;
        _foot.Children = way switch
        {
            Way.Join => [MakeJoin()],
            Way.Withdraw => [new FootButtons(MakeButton(Texts.Club_Withdraw, ButtonKind.Secondary, clans.CancelJoinRequest)) { Hint = Texts.Club_WaitingForCaptain }],
            Way.Answer => [new FootButtons(MakeButton(Texts.Button_Decline, ButtonKind.Secondary, clans.DeclineInvitation), MakeButton(Texts.Button_Accept, ButtonKind.Primary, clans.AcceptInvitation))],
            _ => null,
        };
        bool isExplained = _foot.Find<FootButtons>(withHidden: true)?.Children[0].Active == true;
        _found.Place = Place.Fill(0, MembersAt, 0, isExplained ? FootWithNotice : Foot);
        // The club may have ended with the invitation or request. The answer may come at once, and then this is called again.
        if (hasEnded)
            _found.Renew();
    }

    private FootButtons MakeJoin()
    {
        bool isFull = _clan.Members.Count >= _services.Clans.MaxClanSize, isClosed = _clan.PrivacyType == ClanPrivacyType.Closed;
        if (isFull || isClosed)
            return new FootButtons(new Button(Texts.Club_Join, ButtonKind.Primary, ButtonSize.Main) { Interactable = false }) { Notice = isFull ? Texts.Error_ClubCodeClanFull : Texts.Error_ClubByInvitation };
        return new FootButtons(MakeButton(_clan.PrivacyType == ClanPrivacyType.Public ? Texts.Club_Join : Texts.Club_AskToJoin, ButtonKind.Primary, _services.Clans.SendJoinRequest));
    }

    private Button MakeButton(TextData text, ButtonKind kind, Func<Guid, Task<OnlineAsyncResult<OwnClan>>> deed) =>
        new Button(text, kind, ButtonSize.Main) { Press = () => Forget(Do(deed)) }.WaitFor(_services.Clans.OnTheirWay, _clan.Id);

    private async Task Do(Func<Guid, Task<OnlineAsyncResult<OwnClan>>> deed)
    {
        OnlineAsyncResult<OwnClan> done = await ClanDeeds.Begin(deed(_clan.Id));
        if (done.Failed)
        {
            Refuse(done.Error);
            return;
        }
        if (ActiveInTree && !done.Result.IsMember)
            Close();
    }

    /// <summary>Shows why the club has refused, and reads it anew. If it no longer exists, the page closes.</summary>
    private void Refuse(Code why)
    {
        ErrorPopup.Show(why);
        if (!Exists)
            return;
        if (why.PlatformSpecificCode is (int)CustomErrorClanCode.ClanNotFound or ErrorDetails.GroupGone)
            Close();
        else
            _found.Renew();
    }

    private bool IsOfClan(ProfilePendingInvitation invitation) => invitation.GroupId == _clan.Id;

    private bool IsOfClan(PendingJoinRequest request) => request.GroupId == _clan.Id;

    private sealed record Found(ClanBase Clan, Dictionary<Guid, ProfileData> Profiles);
}

using Material.Icons;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>Lists clubs to join, a page at a time, and above them the one that the player has asked to join.</summary>
public sealed class JoinClan : Page
{
    /// <summary>As many clubs as fit on the page.</summary>
    public const int PageSize = 6;

    private const int MostLetters = 15;
    private const float SearchAt = 144, SearchGap = 24, BlockGap = 40, EntryGap = 24, Foot = 200, BelowEntries = 56, LightRoom = 16;

    /// <summary>How long to wait after a letter before searching, so that not every letter causes a search.</summary>
    private static readonly TimeSpan _typing = TimeSpan.FromSeconds(0.3);

    private readonly ClanServices _services;
    private readonly Column _requested = new() { Active = false };
    private readonly Column _entries = new() { Place = Place.Top(), Padding = new Insets(ListRow.SideMargin, LightRoom, ListRow.SideMargin, BelowEntries), Gap = EntryGap };
    private readonly FilterChips _filter = new((TextData[])[Texts.Club_All, Texts.Club_Public_Label, Texts.Club_Private_Label]) { Padding = 0 };
    private readonly TextField _name = new(Texts.Club_Name) { Icon = MaterialIconKind.Magnify, MaxLength = MostLetters };
    private readonly FormField _search;
    private readonly EmptyState _nothing;
    private readonly Fetched<List<ClanBase>> _found;
    private List<ClanBase> _results = [];
    private ClanBase? _requestedClan;
    private Wanted _wanted = new(1, "", null);
    private Routine? _searching;

    /// <summary>Begins with all clubs.</summary>
    public JoinClan(ClanServices services)
    {
        _services = services;
        _search = new FormField(_name);
        _name.Changed += SetSearchClanName;
        _filter.Chosen += FilterByStatus;
        _nothing = new EmptyState(MaterialIconKind.AccountGroup, Texts.Club_NoneFound, new Button(Texts.Club_ShowAll, size: ButtonSize.Small) { Press = ShowAll });
        _found = new Fetched<List<ClanBase>>(Search, Show)
        {
            Grow = 1,
            Content = new Element { Place = Place.Fill(), Children = [new ScrollView { Place = Place.Fill(-ListRow.SideMargin, -LightRoom, -ListRow.SideMargin, 0), Content = _entries }, new ListEnd()] },
            Nothing = _nothing,
        };
        Children =
        [
            new ScreenBar(Texts.Club_Find, Close),
            new Element
            {
                Place = Place.Fill(0, SearchAt, 0, Foot),
                Children =
                [
                    new Column
                    {
                        Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                        Gap = BlockGap,
                        Children = [new Column { Gap = SearchGap, Children = [_search, _filter] }, _requested, _found],
                    },
                ],
            },
            new FootButtons(new Button(Texts.Club_ShowOthers, size: ButtonSize.Main, icon: MaterialIconKind.Refresh) { Press = RefreshPage }),
        ];
        Follow(services.Clans.Clan, LeaveOnceJoined);
        Follow(services.Clans.ProfilePendingJoinRequests, requests => Forget(ShowRequested(requests)));
    }

    /// <summary>Closes the page when a captain has accepted the player meanwhile.</summary>
    private void LeaveOnceJoined(OwnClan own)
    {
        if (own.IsMember)
            Close();
    }

    /// <summary>Searches by name, beginning with the first page.</summary>
    private void SetSearchClanName(string name)
    {
        _search.Error = TextValidator.IsTextValid(_name) ? default : Texts.Error_Unsupported_Characters;
        _wanted = _wanted with { Page = 1, Name = name.Trim() };
        _searching?.Stop();
        _searching = After(_typing, _found.Refresh);
    }

    private void FilterByStatus(int filter) => Want(_wanted with { Page = 1, Privacy = filter switch { 1 => ClanPrivacyType.Public, 2 => ClanPrivacyType.Private, _ => null } });

    /// <summary>Shows the next page of clubs; after the last one, the first.</summary>
    private void RefreshPage() => Want(_wanted with { Page = _results.Count < PageSize ? 1 : _wanted.Page + 1 });

    private void ShowAll()
    {
        _name.SetTextSilently("");
        _search.Error = default;
        _filter.OnSwapToMenu(0);
        Want(new Wanted(1, "", null));
    }

    private void Want(Wanted wanted)
    {
        _wanted = wanted;
        _found.Refresh();
    }

    /// <summary>Searches, and repeats that when the player has changed the search meanwhile.</summary>
    private async Task<OnlineAsyncResult<List<ClanBase>>> Search(CancellationToken gone)
    {
        while (true)
        {
            Wanted asked = _wanted;
            OnlineAsyncResult<List<ClanBase>> found = await _services.Clans.SearchClans(asked.Page, PageSize, asked.Name, asked.Privacy, gone);
            if (gone.IsCancellationRequested)
                return found;
            // The page before was full, but it was the last one. The search begins again with the first.
            if (asked == _wanted && asked.Page > 1 && found.Result?.All(IsRequested) == true)
                _wanted = asked with { Page = 1 };
            if (asked == _wanted)
                return found;
        }
    }

    private bool Show(List<ClanBase> found)
    {
        _results = found;
        return Fill();
    }

    /// <summary>Lists the clubs, without the one that the player has asked to join, which stands above them. False when there are no others.</summary>
    private bool Fill()
    {
        HashSet<Guid> asked = [.. _services.Clans.ProfilePendingJoinRequests.Value.Select(static request => request.GroupId)];
        ClanBase[] others = [.. _results.Where(clan => !IsRequested(clan))];
        _entries.Children = [.. others.Select(clan => new ClanListEntry(clan, _services.Clans.MaxClanSize, asked.Contains(clan.Id)) { Press = () => Forget(Look(clan)) })];
        _nothing.Text = _results.Count > 0 ? Texts.Club_NoOtherFound : Texts.Club_NoneFound;
        return others.Length > 0;
    }

    private bool IsRequested(ClanBase clan) => clan.Id == _requestedClan?.Id;

    /// <summary>Opens a club, and updates the list after that, because the club's page may have read newer data.</summary>
    private async Task Look(ClanBase clan)
    {
        await Pages.Open(new ClanDetails(_services, clan));
        if (Exists)
            _found.Renew();
    }

    private async Task ShowRequested(IReadOnlyList<PendingJoinRequest> requests)
    {
        Guid? wanted = requests is [var request, ..] ? request.GroupId : null;
        // The search may not have found that club.
        ClanBase? clan = wanted is { } id ? _results.FirstOrDefault(one => one.Id == id) ?? (await _services.Clans.GetClanById(id, Gone)).Result : null;
        if (!Exists || !ReferenceEquals(requests, _services.Clans.ProfilePendingJoinRequests.Value))
            return;
        _requestedClan = clan;
        _requested.Children = clan is null ? null : [new ClanApprovalPending(_services, clan)];
        _requested.Active = clan is not null;
        if (_results.Count == 0)
            return;
        _found.ShowKnown(Fill());
        // The club may have ended with the request.
        _found.Renew();
    }

    private readonly record struct Wanted(int Page, string Name, ClanPrivacyType? Privacy);
}

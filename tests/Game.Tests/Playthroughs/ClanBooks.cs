using Zarn.Accounts;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Compares the player's club, name and avatar in the game with those in the league.</summary>
internal static class ClanBooks
{
    private static readonly OnlineCall _askPersona = new(FeatureCode.Profile, FeatureProfileCode.FetchPersona, LogCategory.PlayerProfile);

    /// <summary>All differences between the league's data and what the game knows and shows, one per line. Before the menu opens, nobody asks for clubs.</summary>
    public static IEnumerable<string> FindDifferences(Playthrough play) => MainMenu.Instance is null ? ComparePersona(play) :
        [.. CompareClan(play, OnlineSDK.Instance, Playthrough.Universe.Clans.Clans), .. CompareRows(play), .. CompareInvitations(play), .. ComparePersona(play)];

    /// <summary>The differences between the league's data and the clubs that a client knows.</summary>
    public static IEnumerable<string> CompareClan(Playthrough play, OnlineSDK online, IClanManager clans)
    {
        if (play.Wait(new ClanReader(online).Read(CancellationToken.None)).Result is not { } held)
        {
            yield return "The league doesn’t tell of clubs";
            yield break;
        }
        if (!WithoutHistory(clans.Clan.Value).IsSame(WithoutHistory(held.Clan)))
            yield return $"Club {Write(clans.Clan.Value)}, in the league {Write(held.Clan)}";
        if (!Same(clans.ProfilePendingInvitations.Value.Select(static one => one.GroupId), held.Invitations.Select(static one => one.GroupId)))
            yield return $"{clans.ProfilePendingInvitations.Value.Count} invitations, in the league {held.Invitations.Count}";
        if (!Same(clans.ProfilePendingJoinRequests.Value.Select(static one => one.GroupId), held.OwnRequests.Select(static one => one.GroupId)))
            yield return $"Asks {clans.ProfilePendingJoinRequests.Value.Count} clubs, in the league {held.OwnRequests.Count}";
        // Only captains get the requests to join.
        if (held.Clan.IsCaptain(online.ProfileId) && !Same(clans.ClanPendingJoinRequests.Value.Select(static one => one.RequesterProfileId), held.Requests.Select(static one => one.RequesterProfileId)))
            yield return $"{clans.ClanPendingJoinRequests.Value.Count} ask to join, in the league {held.Requests.Count}";
    }

    /// <summary>Compares the rows of open pages: one for each member of the club, and one for each request to join.</summary>
    private static IEnumerable<string> CompareRows(Playthrough play)
    {
        IClanManager clans = Playthrough.Universe.Clans.Clans;
        return
        [
            .. Compare<ClanObjectivesManagement, PlaceRow>(play, clans.Clan.Value.Clan?.Members.Count ?? 0),
            .. Compare<ClanJoinRequestNotificationMenu, ListRow>(play, clans.ClanPendingJoinRequests.Value.Count),
        ];
    }

    private static IEnumerable<string> Compare<TPage, TRow>(Playthrough play, int managers) where TPage : Page where TRow : Element =>
        from page in play.Stage.Root.FindAll<TPage>()
        where page.ActiveInTree
        let rows = page.FindAll<TRow>().Count()
        where rows != managers
        select $"{typeof(TPage).Name} shows {rows} managers instead of {managers}";

    /// <summary>Checks that each visible invitation can still be accepted.</summary>
    private static IEnumerable<string> CompareInvitations(Playthrough play)
    {
        int shown = play.Stage.Root.FindAll<Toast>().Count(static toast => toast.FindAll<LocalizedText>().Any(static text => text.TextData == Texts.Toast_InvitesYou));
        int held = Playthrough.Universe.Clans.Clans.ProfilePendingInvitations.Value.Count;
        if (shown > held)
            yield return $"{shown} clubs invite the player, but only {held} still do";
    }

    private static IEnumerable<string> ComparePersona(Playthrough play)
    {
        OnlineSDK online = OnlineSDK.Instance;
        ProfileData? known = Playthrough.Universe.Accounts.Profiles.Profile.Value;
        PersonaInfo? held = play.Wait(online.Send(online.Services.Persona.SearchPersona(known?.Name ?? ""), _askPersona)).Result?.Find(one => one.ProfileId == online.ProfileId);
        if ((known?.Name, known?.Avatar) != (held?.Nickname, held?.Object.Avatar))
            yield return $"The player is {known}, in the league {held}";
    }

    /// <summary>The club without its revision. There is no notice about an edit that changes nothing else.</summary>
    private static OwnClan WithoutHistory(OwnClan own) => own.Clan is { } clan ? OwnClan.Of(clan with { Revision = 0, LastModifiedAt = default }) : own;

    private static bool Same(IEnumerable<Guid> some, IEnumerable<Guid> others) => some.Order().SequenceEqual(others.Order());

    private static string Write(OwnClan own) => own.Clan is { } clan ? $"{clan} with {string.Join(", ", clan.Members)}" : own.IsKnown ? "none" : "unknown";
}

/*
 * Maps the "clans" backend routes onto ClanBook and ClanCodes and shapes clubs into answers. Each
 * handler takes the caller and the input from its Call and works on the Db it is given, and a
 * failed check throws a Refusal. Told builds the part of a club that list and detail share, while
 * Whole adds the times and the revision after a club is founded, edited or entered.
 */
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>The routes with which players found, find and change clubs, and join them by a code.</summary>
internal sealed class ClansArea(ClanBook clans, ClanCodes codes, IMemberScores chests) : IArea
{
    private const int LargestPage = 100;

    public void Map(Routes routes)
    {
        RouteGroup backend = routes.Backend("clans").UpToDate;
        backend.Post("clans", (call, db) => Whole(db, clans.Found(db, call.ProfileId, call.Body<ClanEdit>(), call.Language)));
        backend.Put("clans/{clanId}", (call, db) =>
        {
            // The body is read in two shapes, here for the captain and below for the edit. A body
            // without OwnerId is refused, even if only the club's name should change.
            Guid captain = call.Body<NewOwner>().OwnerId ?? throw Refusal.Rule(ClanErrors.OwnerMissing, "The club needs a captain");
            return Whole(db, clans.Edit(db, call.ProfileId, call.PathId("clanId"), captain, call.Body<ClanEdit>()));
        });
        backend.Delete("clans/{clanId}", (call, db) =>
        {
            clans.End(db, ClanBook.Led(db, call.ProfileId, call.PathId("clanId")));
            return Answer.Done;
        });
        backend.Get("clans/{clanId}", (call, db) => Told(db, ClanBook.Get(db, call.PathId("clanId"))));
        backend.Get("clans", (call, db) => new { Clans = Search(call, db).Select(clan => Told(db, clan)).ToArray() });

        backend.Get("clans/{clanId}/clubCode", (call, db) =>
        {
            // Admit comes first, so that a refusal from it keeps the code from being read and
            // given out.
            ClanBook.Admit(db, call.ProfileId, call.PathId("clanId"));
            return codes.Of(db, call.PathId("clanId"));
        });
        backend.Post("clans/{clanId}/clubCode", (call, db) => codes.Renew(db, ClanBook.Led(db, call.ProfileId, call.PathId("clanId")).Id));
        backend.Post("clubCodes/{code}", Enter);
    }

    private static List<Clan> Search(Call call, Db db)
    {
        int size = call.QueryNumber("pageSize", Page.Usual), offset = call.QueryNumber("offset", 0);
        // Sizes from 1 to LargestPage pass, so 100 is served and 101 is refused rather than cut
        // down.
        if (size < 1)
            throw Refusal.Rule(ClanErrors.PageTooSmall, "A page has at least one club");
        if (size > LargestPage)
            throw Refusal.Rule(ClanErrors.PageTooBig, $"A page has at most {LargestPage} clubs");
        if (offset < 0)
            throw Refusal.Rule(ClanErrors.OffsetTooSmall, "There is no page before the first");
        // A missing or unknown word becomes null, which searches without a wish for privacy
        // instead of refusing the call.
        ClanPrivacy? privacy = Enum.TryParse(call.Query("privacy"), ignoreCase: true, out ClanPrivacy wanted) ? wanted : null;
        return ClanBook.Search(db, call.Query("name") ?? "", privacy, call.Language, offset, size);
    }

    /// <summary>Joins by a code, which works for every club, whatever else it asks of newcomers.</summary>
    private object Enter(Call call, Db db)
    {
        // The code is resolved first, then the caller's membership, then the room. A caller who
        // has a club already therefore gets InClanAlready even if this one is full.
        Clan clan = ClanBook.Get(db, codes.Open(db, call.Path("code")));
        if (ClanBook.Of(db, call.ProfileId) is not null)
            throw Refusal.Rule(ClanErrors.InClanAlready, "Already in a club");
        if (ClanBook.IsFull(db, clan.Id))
            throw Refusal.Rule(ClanErrors.NoRoom, "The club is full");
        clans.Join(db, clan, call.ProfileId);
        // Comes after Join, because Told reads the members anew and the newcomer has to be among
        // them.
        return Whole(db, clan);
    }

    private Dictionary<string, object> Whole(Db db, Clan clan) => new(Told(db, clan))
    {
        [nameof(clan.CreatedAt)] = clan.CreatedAt,
        [nameof(clan.LastModifiedAt)] = clan.LastModifiedAt,
        [nameof(clan.Revision)] = clan.Revision,
    };

    private Dictionary<string, object> Told(Db db, Clan clan)
    {
        // Read once for each club told, so a page of 100 clubs reads scores 100 times. The list
        // below follows the members: one without points gets 0, and points of somebody who has
        // left don't show.
        Dictionary<Guid, double> scores = chests.Scores(db, clan.Id);
        return new()
        {
            [nameof(clan.Id)] = clan.Id,
            [nameof(clan.OwnerId)] = clan.OwnerId,
            [nameof(clan.Face.Name)] = clan.Face.Name,
            [nameof(clan.Face.Description)] = clan.Face.Description,
            [nameof(clan.Face.Logo)] = clan.Face.Logo,
            [nameof(clan.Face.BackgroundColor)] = clan.Face.BackgroundColor,
            [nameof(clan.Face.DisplayNamePlate)] = clan.Face.DisplayNamePlate,
            [nameof(clan.Face.PrivacyType)] = clan.Face.PrivacyType!,
            ["Members"] = ClanBook.Members(db, clan.Id).Select(member => new
            {
                member.ProfileId,
                member.AddedAt,
                ChestScore = scores.GetValueOrDefault(member.ProfileId),
            }),
        };
    }

    /// <summary>
    /// Nullable, so that an absent owner can be told from a given one.
    /// </summary>
    private sealed record NewOwner(Guid? OwnerId = null);
}

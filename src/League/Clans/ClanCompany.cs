using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Rivals;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>
/// Brings rivals into players' clubs, so that nobody's club stays empty: two at once, then one after each kick-off. They join as
/// players do, by a request where the captain decides, and never where an invitation is needed.
/// </summary>
internal sealed class ClanCompany(ClanBook clans, AdmissionBook admissions, LeagueSeason season, LeagueClock clock, LeagueOptions options) : IEachMinute
{
    public const string Tables = """
        create table if not exists clan_company (
            clan text primary key references clans on delete cascade, came integer not null, latest integer not null) without rowid;
        """;

    private const int AtOnce = 2;

    /// <summary>Rivals leave the last places to players' friends.</summary>
    private const int MostMembers = 8;

    public void EachMinute(Db db)
    {
        foreach (Clan clan in ClanBook.All(db).Where(clan => Rival.Of(clan.OwnerId) is null && clan.Face.PrivacyType != ClanPrivacy.Closed))
        {
            (int came, DateTime latest) = db.First($"select came, latest from clan_company where clan = {clan.Id}", row => (row.Int(0), row.Time(1)));
            if ((came < AtOnce || season.LatestKickoff > latest) && ClanBook.Members(db, clan.Id).Count < MostMembers && Enter(db, clan, came))
                db.Run($"insert or replace into clan_company (clan, came, latest) values ({clan.Id}, {came + 1}, {clock.Now})");
        }
    }

    /// <returns>Whether a rival has joined, or asked to.</returns>
    private bool Enter(Db db, Clan clan, int came)
    {
        const int asked = 50;
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"company {clan.Id} {came}"));
        bool asks = clan.Face.PrivacyType != ClanPrivacy.Public;
        // One request of a rival at a time is enough.
        if (asks && admissions.Open(db, invitations: false, clan: clan.Id).Exists(open => Rival.Of(open.Profile) is not null))
            return false;
        if (Enumerable.Range(0, asked).Select(_ => dice.Pick(Rival.All)).FirstOrDefault(IsFree) is not { } manager)
            return false;
        if (asks)
            admissions.Begin(db, clan, manager.ProfileId, inviter: null);
        else
            clans.Join(db, clan, manager.ProfileId);
        return true;

        bool IsFree(Rival one) => ClanBook.Of(db, one.ProfileId) is null && admissions.Open(db, invitations: false, profile: one.ProfileId).Count == 0;
    }
}

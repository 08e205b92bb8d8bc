using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Rivals;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>
/// Other managers come to a player's club, so that nobody founds one alone: two at once, then one after each kick-off. They enter like
/// players, so none comes uninvited where only invitations count.
/// </summary>
internal sealed class ClanCompany(ClanBook clans, AdmissionBook admissions, LeagueSeason season, LeagueClock clock, LeagueOptions options) : IEachMinute
{
    public const string Tables = """
        create table if not exists clan_company (
            clan text primary key references clans on delete cascade, came integer not null, latest integer not null) without rowid;
        """;

    private const int AtOnce = 2;

    /// <summary>The last places are for friends.</summary>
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

    /// <returns>Whether somebody has come, or asked to.</returns>
    private bool Enter(Db db, Clan clan, int came)
    {
        const int asked = 50;
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"company {clan.Id} {came}"));
        bool asks = clan.Face.PrivacyType != ClanPrivacy.Public;
        // Only one of them waits at a time.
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

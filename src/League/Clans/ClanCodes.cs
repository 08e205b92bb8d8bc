/*
 * Gives each club a code that Renew draws, Of shows and Open turns back into the club's id;
 * joining is left to the caller. Ends are stored and compared in real time, and only Told converts
 * them to league time for the answer.
 */
using System.Security.Cryptography;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>Codes with which anybody can join a club, valid for a day. Each club has one at most.</summary>
internal sealed class ClanCodes(LeagueClock clock)
{
    public const string Tables = """
        create table if not exists clan_codes (
            clan text primary key references clans on delete cascade, code text not null unique, ends integer not null) without rowid;
        """;

    /// <summary>Without I, O, 0 and 1, which are easily confused.</summary>
    private const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int Length = 6;

    private static readonly TimeSpan _life = TimeSpan.FromDays(1);

    public object Of(Db db, Guid clan) => db.First(
        $"select code, ends from clan_codes where clan = {clan} and ends > {clock.RealNow}",
        row => Told(clan, row.Text(0), row.Time(1))) ?? throw NoCode();

    public object Renew(Db db, Guid clan)
    {
        string code;
        // Ended codes count too, as their rows remain. Without this check, "insert or replace"
        // would delete another club's row that holds the same code.
        do
            code = RandomNumberGenerator.GetString(Letters, Length);
        while (db.Any($"select 1 from clan_codes where code = {code}"));
        DateTime ends = clock.RealNow + _life;
        // Replaces the club's own row, so its previous code stops working at once.
        db.Run($"insert or replace into clan_codes (clan, code, ends) values ({clan}, {code}, {ends})");
        return Told(clan, code, ends);
    }

    /// <summary>The code's club; refused when the code is unknown or has ended.</summary>
    public Guid Open(Db db, string code)
    {
        (Guid Clan, DateTime Ends)? found = db.First<(Guid, DateTime)?>(
            $"select clan, ends from clan_codes where code = {code.Trim().ToUpperInvariant()}", row => (row.Id(0), row.Time(1)));
        if (found is not { } known)
            throw NoCode();
        // An ended code is told apart from an unknown one only until the club renews it.
        return known.Ends > clock.RealNow ? known.Clan : throw Refusal.Rule(ClanErrors.CodeExpired, "The code has expired");
    }

    private static Refusal NoCode() => new(404, "There is no such code", ClanErrors.NoCode);

    private object Told(Guid clan, string code, DateTime ends) => new { Code = code, ClanId = clan, ExpiresAt = ends - clock.Offset };
}

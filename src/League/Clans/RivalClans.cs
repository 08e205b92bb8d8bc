using System.Text;
using Zarn.League.Football;
using Zarn.League.Hosting;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Clans;

/// <summary>Founds the rivals' clubs, and answers invitations to rivals and requests to join their clubs.</summary>
internal sealed class RivalClans(ClanBook clans, AdmissionBook admissions, LeagueClock clock) : IEachMinute
{
    private const int FewestMembers = 6;

    /// <summary>Founds the clubs in a new league. Later it does nothing.</summary>
    public void Enroll(Db db)
    {
        using Stream file = typeof(RivalClans).Assembly.GetManifestResourceStream("rival-clans.txt")!;
        using var reader = new StreamReader(file, Encoding.UTF8);
        string[] lines = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (Enumerable.Range(0, lines.Length).Any(number => ClanBook.Find(db, IdOf(number)) is not null))
            return;
        for (int number = 0; number < lines.Length; number++)
        {
            // Language, picture, colour, name and description.
            string[] line = lines[number].Split('\t');
            var dice = new Dice(Dice.Seed(0, line[3]));
            ClanPrivacy privacy = dice.Pick([ClanPrivacy.Public, ClanPrivacy.Public, ClanPrivacy.Private, ClanPrivacy.Private, ClanPrivacy.Closed]);
            Rival[] members = Rival.All[(number * Clan.MostMembers)..((number * Clan.MostMembers) + dice.Between(FewestMembers, Clan.MostMembers))];
            Clan clan = clans.Found(db, members[0].ProfileId, new ClanEdit(line[3], line[4], line[1], line[2], true, privacy), line[0], IdOf(number));
            foreach (Rival member in members.Skip(1))
                db.Run($"insert into clan_members (profile, clan, added) values ({member.ProfileId}, {clan.Id}, {clock.Now})");
        }
    }

    /// <summary>Accepts every open invitation and request as long as there is room in the club.</summary>
    public void EachMinute(Db db)
    {
        foreach (Admission open in admissions.Open(db, invitations: true).Where(open => Rival.Of(open.Profile) is not null))
            Answer(db, open);
        foreach (Admission open in admissions.Open(db, invitations: false).Where(open => Rival.Of(ClanBook.Get(db, open.Clan).OwnerId) is not null))
            Answer(db, open);
    }

    private void Answer(Db db, Admission open)
    {
        Clan clan = ClanBook.Get(db, open.Clan);
        // An answer before this one may have ended it: a manager who joins a club has no other invitations or requests any more.
        if (admissions.Open(db, open.IsInvitation, open.Clan, open.Profile).Count == 0)
            return;
        if (ClanBook.IsFull(db, clan.Id))
            admissions.End(db, clan.Id, open.Profile, open.IsInvitation, AdmissionEnd.Declined);
        else
            clans.Accept(db, clan, open.Profile, open.IsInvitation);
    }

    private static Guid IdOf(int number) => NamedId.Of($"club {number}");
}

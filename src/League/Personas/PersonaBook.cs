/*
 * Keeps one row per profile with its name, picture, colour and manager level, and lets no two rows
 * share a folded name. Create and Update check what they are given and write through Save, while
 * Enroll inserts in bulk without those checks. Reads of personas end in Read, and Seen replaces
 * the saved levels by those that the IManagerLevels sources know. When a name is taken, Create
 * adds a number to it but Update refuses it.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Zarn.League.Accounts;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>Saves how players appear to each other: a name that nobody else has, and a picture.</summary>
internal sealed class PersonaBook(IEnumerable<IManagerLevels> levels)
{
    public const string Tables = """
        create table if not exists personas (
            profile text primary key references profiles on delete cascade, name text not null, folded text not null unique,
            avatar text not null, background text not null, level integer not null) without rowid;
        """;

    private const int ShortestName = 3;
    private const int LongestName = 15;

    private readonly OffensiveWords _offensive = new();

    public static Persona? Of(Db db, Guid profile) => Find(db, [profile]).FirstOrDefault();

    /// <summary>
    /// Profiles without a persona are missing from the result, a repeated id gives one persona, and
    /// the order isn't that of the request.
    /// </summary>
    public static List<Persona> Find(Db db, IReadOnlyCollection<Guid> profiles) => db.All(
        $"select profile, name, avatar, background, level from personas where profile in (select value from json_each({profiles}))",
        Read);

    /// <summary>The personas as others see them: with today's real levels instead of those that were saved.</summary>
    public Dictionary<Guid, Persona> Seen(Db db, IReadOnlyCollection<Guid> profiles)
    {
        // The sources mustn't overlap: ToDictionary throws if two of them know the same profile.
        Dictionary<Guid, int> known = levels.SelectMany(some => some.Of(db, profiles)).ToDictionary();
        // A profile that no source knows keeps its saved level. Nothing is written back.
        return Find(db, profiles).ToDictionary(
            persona => persona.ProfileId, persona => persona with { ManagerLevel = known.GetValueOrDefault(persona.ProfileId, persona.ManagerLevel) });
    }

    /// <summary>The player with exactly this name, in any letter case. A name that isn't allowed is refused as offensive.</summary>
    public Persona? Named(Db db, string name)
    {
        // Checked before the search, so a forbidden name is refused whether or not somebody has
        // it. Null therefore means an allowed name that nobody has.
        if (!IsName(name) || _offensive.In(name))
            throw Offensive();
        return db.First($"select profile, name, avatar, background, level from personas where folded = {ShortText.Folded(name)}", Read);
    }

    /// <summary>Saves the persona under its name or, when another player has it, under the name with a number.</summary>
    public Persona Create(Db db, Persona persona)
    {
        Check(persona.Name);
        CheckFace(persona);
        string name = persona.Name;
        // The player's own row doesn't count as taken, so creating the same persona again keeps
        // its name.
        for (int number = 2; IsTaken(db, name, persona.ProfileId); number++)
        {
            string end = number.ToString(CultureInfo.InvariantCulture);
            // Always cuts the wished name, not the last attempt, so numbers don't pile up. If a
            // name of 15 letters is taken, its first 14 are followed by 2, and from number 10 on
            // its first 13 by the number.
            name = persona.Name[..Math.Min(persona.Name.Length, LongestName - end.Length)] + end;
        }
        return Save(db, persona with { Name = name });
    }

    /// <summary>
    /// Saves the persona under exactly this name or throws. Without an old persona, both the
    /// picture and the name count as changed and are checked.
    /// </summary>
    public Persona Update(Db db, Persona persona)
    {
        Persona? old = Of(db, persona.ProfileId);
        // A picture that hasn't changed isn't checked again.
        if ((persona.Avatar, persona.AvatarBackground) != (old?.Avatar, old?.AvatarBackground))
            CheckFace(persona);
        // Compares exactly, so a change of letter case is checked too, but the player's own row
        // can't make the name taken.
        if (persona.Name != old?.Name)
        {
            Check(persona.Name);
            if (IsTaken(db, persona.Name, persona.ProfileId))
                throw Refusal.Rule(7948, "Somebody else has this name");
        }
        return Save(db, persona);
    }

    /// <summary>Saves many personas whose names are known to be allowed. Those whose name is taken are left out.</summary>
    public static void Enroll(Db db, IEnumerable<Persona> personas)
    {
        // The property names written here are the paths in the SQL below, so renaming a property
        // of Persona would break the import. Folding happens here so that the names compare like
        // those that Save writes.
        string list = JsonSerializer.Serialize(personas.Select(persona => new { persona, Folded = ShortText.Folded(persona.Name) }));
        db.Run($"""
            insert or ignore into personas (profile, name, folded, avatar, background, level)
            select value ->> '$.persona.ProfileId', value ->> '$.persona.Name', value ->> 'Folded', value ->> '$.persona.Avatar',
                value ->> '$.persona.AvatarBackground', value ->> '$.persona.ManagerLevel'
            from json_each({list})
            """);
    }

    /// <summary>
    /// Expects a checked persona. A folded name that another profile holds still fails on the
    /// unique column, because the upsert handles only a conflict of profile.
    /// </summary>
    private static Persona Save(Db db, Persona persona)
    {
        if (!Profiles.Exists(db, persona.ProfileId))
            throw Refusal.Unknown("profile");
        // In the update, a bare column means the old row. An unchanged name thus keeps its saved
        // folded form, and only a new name replaces it.
        db.Run($"""
            insert into personas (profile, name, folded, avatar, background, level)
            values ({persona.ProfileId}, {persona.Name}, {ShortText.Folded(persona.Name)}, {persona.Avatar}, {persona.AvatarBackground}, {persona.ManagerLevel})
            on conflict (profile) do update set name = excluded.name, folded = iif(name = excluded.name, folded, excluded.folded),
                avatar = excluded.avatar, background = excluded.background, level = excluded.level
            """);
        return persona;
    }

    /// <summary>
    /// Compares folded names, so names that differ only in letter case count as the same.
    /// </summary>
    private static bool IsTaken(Db db, string name, Guid butFor) =>
        db.Any($"select 1 from personas where folded = {ShortText.Folded(name)} and profile <> {butFor}");

    private void Check(string name)
    {
        if (!IsName(name))
            throw Refusal.Rule(7956, $"A name has {ShortestName} to {LongestName} letters and digits");
        if (_offensive.In(name))
            throw Offensive();
    }

    private static void CheckFace(Persona persona)
    {
        if (!Emblem.IsPossible(persona.Avatar, persona.AvatarBackground))
            throw Refusal.Unreadable("There is no such picture or colour");
    }

    /// <summary>
    /// Length counts UTF-16 units but the letters are tested as whole runes, so a letter made of a
    /// surrogate pair counts as two. Spaces, punctuation and broken surrogates are refused.
    /// </summary>
    private static bool IsName(string text) => text.Length >= ShortestName && ShortText.IsGood(text, LongestName)
        && text.EnumerateRunes().All(letter => Rune.IsLetter(letter) || Rune.IsDigit(letter));

    private static Refusal Offensive() => Refusal.Rule(7939, "The name holds an offensive word");

    /// <summary>
    /// Reads by position: each select that uses it must list profile, name, avatar, background and
    /// level in this order.
    /// </summary>
    private static Persona Read(Row row) => new(row.Id(0), row.Text(1), row.Text(2), row.Text(3), row.Int(4));
}

/// <summary>How a player appears to others. Colours are RRGGBB.</summary>
internal sealed record Persona(Guid ProfileId, string Name, string Avatar, string AvatarBackground, int ManagerLevel);

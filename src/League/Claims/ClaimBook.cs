using System.Text.Json.Nodes;
using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Claims;

/// <summary>Keeps the rewards that wait until their player takes them.</summary>
internal sealed class ClaimBook(Inventory inventory, LeagueClock clock)
{
    /// <summary>The column "offer" is empty in every league.</summary>
    public const string Tables = """
        create table if not exists claims (
            number integer primary key, id text not null unique, profile text not null references profiles on delete cascade,
            correlation text not null, state text not null, source text not null, metadata text not null,
            offer text, items text not null, result text, created integer not null, changed integer not null,
            unique (profile, correlation));
        """;

    /// <summary>Makes a claim, once for each <paramref name="correlation"/>: doing it again, as after a restart, changes nothing.</summary>
    /// <returns>Whether the claim is new.</returns>
    public bool Make(Db db, Guid profile, string correlation, string source, object metadata, IEnumerable<ItemAmount> items) => db.Run($"""
        insert or ignore into claims (id, profile, correlation, state, source, metadata, items, created, changed)
        select {Guid.NewGuid()}, id, {correlation}, 'Pending', {source}, {Json.Text(metadata)}, {Kept.Text(items)}, {clock.Now}, {clock.Now}
        from profiles where id = {profile}
        """) > 0;

    /// <summary>The player's claims, oldest first.</summary>
    public static List<Claim> Of(Db db, Guid profile, string? state = null, Guid? id = null) => db.All(
        $"""
        select id, state, correlation, source, metadata, items, result, created, changed from claims
        where profile = {profile} and ifnull(state = {state} collate nocase, 1) and ifnull(id = {id}, 1) order by number
        """,
        Read);

    /// <summary>Takes or declines a reward. Repeating the same answer returns the first result.</summary>
    public Claim Answer(Db db, Guid profile, Guid id, bool accept)
    {
        Claim claim = Of(db, profile, id: id).FirstOrDefault() ?? throw Refusal.Unknown("claim");
        string wanted = accept ? Claim.Accepted : Claim.Declined;
        if (claim.State == wanted)
            return claim;
        if (claim.State != Claim.Pending)
            throw Refusal.Rule(409, $"The claim is {claim.State}");
        string? result = null;
        if (accept)
            result = Json.Text(new { TransactionId = Guid.NewGuid(), Items = inventory.Give(db, profile, claim.Items) });
        db.Run($"update claims set state = {wanted}, result = {result}, changed = {clock.Now} where id = {id}");
        return Of(db, profile, id: id).Single();
    }

    private static Claim Read(Row row) => new(
        row.Id(0),
        row.Text(1),
        row.Text(2),
        new ClaimOrigin(row.Text(3), JsonNode.Parse(row.Text(4))!),
        Kept.Read<ItemAmount[]>(row.Text(5)),
        row.TextOrNull(6) is { } result ? JsonNode.Parse(result) : null,
        row.Time(7),
        row.Time(8));
}

/// <summary>A reward that waits for its player, or has been taken or declined.</summary>
/// <param name="Transaction">How the player's items changed when he took it.</param>
internal sealed record Claim(
    Guid ClaimId, string State, string CorrelationKey, ClaimOrigin Obj, ItemAmount[] Items, JsonNode? Transaction,
    DateTime CreatedAt, DateTime LastModifiedAt)
{
    public const string Pending = "Pending";
    public const string Accepted = "Accepted";
    public const string Declined = "Declined";
}

/// <summary>What the reward is for.</summary>
internal sealed record ClaimOrigin(string Source, JsonNode Metadata);

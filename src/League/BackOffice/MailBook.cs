using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>Saves the mail that tools send, and what players have done with each piece of mail.</summary>
/// <param name="kind">Each kind of mail has a book of its own.</param>
internal sealed class MailBook<TMail, TState>(string kind) where TMail : Mail where TState : class, new()
{
    public const string Tables = """
        create table if not exists mail (
            kind text not null, campaign text not null, id text not null, profile text references profiles on delete cascade,
            content text not null, primary key (kind, campaign, id)) without rowid;
        create index if not exists mail_by_profile on mail (profile);
        create table if not exists mail_states (
            profile text not null references profiles on delete cascade, kind text not null, campaign text not null, id text not null,
            content text not null, primary key (profile, kind, campaign, id)) without rowid;
        """;

    public List<TMail> All(Db db) => db.All($"select content from mail where kind = {kind} order by campaign, id", Read<TMail>);

    /// <summary>The mail to everybody and to this player.</summary>
    public List<TMail> For(Db db, Guid profile) => db.All(
        $"select content from mail where kind = {kind} and ifnull(profile = {profile}, 1) order by campaign, id", Read<TMail>);

    public void Put(Db db, TMail mail) => db.Run($"""
        insert or replace into mail (kind, campaign, id, profile, content)
        values ({kind}, {mail.CampaignId}, {mail.Id}, {mail.ProfileId}, {Kept.Text(mail)})
        """);

    public void Remove(Db db, MailKey key) => db.Run($"delete from mail where kind = {kind} and campaign = {key.CampaignId} and id = {key.Id}");

    /// <summary>What a player has done with a piece of mail; a new state when that is nothing.</summary>
    public TState StateOf(Db db, Guid profile, TMail mail) => db.First(
        $"select content from mail_states where profile = {profile} and kind = {kind} and campaign = {mail.CampaignId} and id = {mail.Id}",
        Read<TState>) ?? new TState();

    public void Keep(Db db, Guid profile, TMail mail, TState state) => db.Run($"""
        insert or replace into mail_states (profile, kind, campaign, id, content)
        values ({profile}, {kind}, {mail.CampaignId}, {mail.Id}, {Kept.Text(state)})
        """);

    public void Forget(Db db, Guid profile, MailKey key) => db.Run(
        $"delete from mail_states where profile = {profile} and kind = {kind} and campaign = {key.CampaignId} and id = {key.Id}");

    private static T Read<T>(Row row) => Kept.Read<T>(row.Text(0));
}

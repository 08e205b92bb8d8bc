using System.Collections.Concurrent;
using Zarn.League.Games;
using Zarn.League.Storage;

namespace Zarn.League.Community;

/// <summary>
/// The community's posts, the newest first. While a reader turns pages, posts that are new since the first page are left out, so
/// nothing shifts.
/// </summary>
internal sealed class PostBook
{
    public const string Tables = """
        create table if not exists posts (
            number integer primary key, subject text not null unique, at integer not null, author text not null, texts text not null,
            link_type integer not null, link text not null, clan text);
        """ + PostPictures.Tables;

    private const int Longest = 1_000;

    private readonly ConcurrentDictionary<Guid, long> _newestSeen = new();

    /// <summary>Rings when there are new posts.</summary>
    public Bell Added { get; } = new();

    /// <summary>Adds a post, unless there is one about the subject already.</summary>
    public void Add(Db db, Post post)
    {
        if (db.Run($"""
            insert or ignore into posts (subject, at, author, texts, link_type, link, clan)
            values ({post.Subject}, {post.At}, {post.Author}, {Kept.Text(post.Texts)}, {post.LinkType}, {post.Link}, {post.Clan})
            """) > 0)
        {
            db.Run($"delete from posts where number <= (select max(number) from posts) - {Longest}");
            Keep(db, post.Subject, post.Pictures, drawn: false);
            db.WhenDone(Added.Ring);
        }
    }

    public static void Keep(Db db, string subject, PostPictures pictures, bool drawn) =>
        db.Run($"insert or replace into post_pictures (subject, drawn, content) values ({subject}, {drawn}, {Kept.Text(pictures)})");

    /// <summary>The newest post whose pictures aren't drawn yet, among the newest so many.</summary>
    public static (string Subject, PostPictures Pictures)? NextToDraw(Db db, int newest) => db.First<(string, PostPictures)?>(
        $"""
        select subject, content from post_pictures join (select subject, number from posts order by number desc limit {newest}) using (subject)
        where not drawn order by number desc limit 1
        """,
        row => (row.Text(0), Kept.Read<PostPictures>(row.Text(1))));

    /// <summary>The picture files of the newest posts. Files of older ones can be deleted.</summary>
    public static HashSet<string> FilesInUse(Db db, int newest) =>
    [
        .. db.All(
            $"select content from post_pictures join (select subject from posts order by number desc limit {newest}) using (subject)",
            row => Kept.Read<PostPictures>(row.Text(0))).SelectMany(pictures => pictures.Files.Values),
    ];

    public static bool Has(Db db, string subject) => db.Any($"select 1 from posts where subject = {subject}");

    /// <returns>A page of the list, and the length of the whole list.</returns>
    public (List<Post> Posts, long Total) Read(Db db, Guid reader, int offset, int limit)
    {
        long newest = offset == 0 || !_newestSeen.TryGetValue(reader, out long seen) ? db.Count($"select max(number) from posts") : seen;
        _newestSeen[reader] = newest;
        return (
            db.All(
                $"""
                select subject, at, author, texts, link_type, link, clan, content from posts left join post_pictures using (subject)
                where number <= {newest} order by number desc limit {limit} offset {offset}
                """,
                row => new Post(
                    row.Text(0), row.Time(1), row.Text(2), Kept.Read<Dictionary<string, string>>(row.Text(3)),
                    (PostLink)row.Int(4), row.Text(5), row.IdOrNull(6))
                {
                    Pictures = row.TextOrNull(7) is { } pictures ? Kept.Read<PostPictures>(pictures) : new(),
                }),
            db.Count($"select count(*) from posts where number <= {newest}"));
    }
}

/// <param name="Subject">What the post is about. There is never a second post on the same subject.</param>
/// <param name="Texts">By language. A club's post has only its founder's.</param>
/// <param name="Link">A path on the league's server, for links that open the browser.</param>
internal sealed record Post(
    string Subject, DateTime At, string Author, Dictionary<string, string> Texts, PostLink LinkType = PostLink.None, string Link = "", Guid? Clan = null)
{
    private const string English = "en";

    public PostPictures Pictures { get; init; } = new();

    public string In(string language) => Texts.GetValueOrDefault(language) ?? Texts.GetValueOrDefault(English) ?? Texts.Values.First();
}

/// <summary>Where a post leads when it is pressed. The names are the wire's.</summary>
internal enum PostLink
{
    None,

    /// <summary>To a page in the browser.</summary>
    KTZ,
    ShowShopCardPanel,
    JoinAClub,
}

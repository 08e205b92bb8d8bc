namespace Zarn.League.Community;

/// <summary>The pictures beside a post: what they are to show and, once they are drawn, their files.</summary>
internal sealed record PostPictures
{
    public const string Tables = """
        create table if not exists post_pictures (subject text primary key, drawn integer not null, content text not null) without rowid;
        """;

    /// <summary>The author's picture and the colour behind it.</summary>
    public string AuthorPicture { get; init; } = "zarn";
    public string AuthorColor { get; init; } = "24304F";

    /// <summary>Three cards, the left one first.</summary>
    public Guid[] Cards { get; init; } = [];
    public GameCourse? Game { get; init; }

    /// <summary>The files by their role in the client.</summary>
    public Dictionary<string, string> Files { get; init; } = [];

    /// <summary>The files in the form that the client reads.</summary>
    /// <param name="isThere">Whether a file still exists: those of old posts are deleted.</param>
    public IEnumerable<object> Placements(Func<string, bool> isThere) => Files.Where(file => isThere(file.Value)).Select(file => new { Name = file.Key, MediaURL = $"{Darkroom.Shelf}/{file.Value}" });
}

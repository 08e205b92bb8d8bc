/*
 * Draws pictures for posts that have none yet, saves them in a folder and records their names with
 * the post. ExecuteAsync sleeps until PostBook reports a new post, then calls DrawNext until
 * nothing is left. Each round draws, stores the names in the database and only then tidies the
 * folder; CommunityArea serves the files through Files.
 */
using System.Security.Cryptography;
using Microsoft.Extensions.Hosting;
using Zarn.League.Assets;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Community;

/// <summary>Draws the pictures of new posts in the background, one post after the other.</summary>
internal sealed class Darkroom(Database database, PostBook posts, Catalog catalog, LeagueOptions options) : BackgroundService
{
    public const string Shelf = "media";

    /// <summary>Only the newest posts have pictures: hardly anybody reads further back, and films take space.</summary>
    private const int PostsWithPictures = 100;

    private readonly string _folder = Path.Combine(options.Data, Shelf);

    public SharedFolder Files { get; } = new(Path.Combine(options.Data, Shelf));

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        // Without a studio the service ends at once, and posts stay as they are.
        if (options.Studio is not { } studio)
            return;
        while (true)
        {
            // Taken before the drawing starts. Taken after it, a post added between the last look
            // and the wait would go unnoticed until the next one came.
            Task more = posts.Added.Next;
            try
            {
                while (await DrawNext(studio, stoppingToken))
                    continue;
            }
            catch (Exception trouble) when (trouble is not OperationCanceledException)
            {
                options.Log($"Pictures wait for the next post: {trouble}");
            }
            // Stopping the host cancels this wait, which is how the loop ends.
            await more.WaitAsync(stoppingToken);
        }
    }

    /// <returns>Whether there was a post without pictures.</returns>
    private async Task<bool> DrawNext(IStudio studio, CancellationToken stopping)
    {
        if (database.Read(db => PostBook.NextToDraw(db, PostsWithPictures)) is not ({ } subject, { } pictures))
            return false;
        Directory.CreateDirectory(_folder);
        try
        {
            // If drawing fails, the assignment doesn't happen and the post keeps the files it had.
            pictures = pictures with { Files = Draw(studio, pictures) };
        }
        catch (Exception trouble)
        {
            options.Log($"{subject} stays without a picture: {trouble}");
        }
        // Marks the post as drawn even after a failure; otherwise it would come up again at once
        // and hold up those behind it.
        await database.Write(db => PostBook.Keep(db, subject, pictures, drawn: true), stopping);
        // Must follow Keep: until the names are in the database, the new files count as unused and
        // would be deleted.
        Tidy();
        return true;
    }

    private Dictionary<string, string> Draw(IStudio studio, PostPictures pictures)
    {
        Dictionary<string, string> files = new() { ["Avatar"] = Save(studio.Author(pictures.AuthorPicture, pictures.AuthorColor), "png") };
        // Cards that the catalog doesn't know drop out, and the pattern needs exactly three, so a
        // post with two known cards gets no picture of them.
        if (pictures.Cards.Select(card => catalog.Item(card)?.Card).OfType<Card>().ToArray() is [var left, var middle, var right])
            files["Image"] = Save(studio.Cards(left, middle, right), "jpg");
        // A game comes last and replaces a picture of cards under the same key.
        if (pictures.Game is { } game)
        {
            (byte[] first, byte[]? film) = studio.Game(game);
            files["Image"] = Save(first, "jpg");
            if (film is not null)
                files["Video"] = Save(film, "mp4");
        }
        return files;
    }

    /// <summary>Saves a file under the hash of its content, because clients never fetch the same name twice.</summary>
    private string Save(byte[] content, string kind)
    {
        // Half of the hash, 16 bytes, gives 32 characters. Equal content gets an equal name and is
        // written once.
        string name = $"{Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, 16))}.{kind}";
        string path = Path.Combine(_folder, name);
        if (!File.Exists(path))
        {
            // Written under another name and then moved, so that nobody is served half a file
            // under the final one.
            File.WriteAllBytes($"{path}.new", content);
            File.Move($"{path}.new", path);
        }
        return name;
    }

    private void Tidy()
    {
        // Whatever isn't in use by the newest posts goes, including a ".new" file left by a broken
        // write.
        HashSet<string> used = database.Read(db => PostBook.FilesInUse(db, PostsWithPictures));
        foreach (string file in Directory.EnumerateFiles(_folder).Where(file => !used.Contains(Path.GetFileName(file))))
            File.Delete(file);
    }
}

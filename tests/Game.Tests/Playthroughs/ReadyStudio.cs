/*
 * Answers each picture request with the same red PNG and gives a game's film as one shared blue
 * clip. The clip is made by ffmpeg when it is first asked for and then kept for later callers, so
 * ffmpeg must be installed where the tests run.
 */
using System.Diagnostics;
using SkiaSharp;
using Zarn.League;
using Zarn.League.World;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Returns prepared pictures for the league's feed, so that tests needn't wait for drawings.</summary>
internal sealed class ReadyStudio : IStudio
{
    private static readonly Lazy<byte[]> _film = new(MakeFilm);

    private readonly byte[] _picture = TestPicture.Png(SKColors.Red);

    /// <summary>A film of one second.</summary>
    public static byte[] Film => _film.Value;

    public byte[] Author(string picture, string color) => _picture;

    public byte[] Cards(Card left, Card middle, Card right) => _picture;

    public (byte[] Picture, byte[]? Film) Game(GameCourse game) => (_picture, Film);

    private static byte[] MakeFilm()
    {
        // The temporary file exists as soon as it has a name, so ffmpeg needs -y to overwrite it,
        // and -f mp4 because the extension doesn't tell the format.
        string film = Path.GetTempFileName();
        Process.Start("ffmpeg", ["-loglevel", "error", "-y", "-f", "lavfi", "-i", "color=blue:size=320x160:duration=1", "-f", "mp4", film]).WaitForExit();
        byte[] content = File.ReadAllBytes(film);
        File.Delete(film);
        return content;
    }
}

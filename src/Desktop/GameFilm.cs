/*
 * Renders a short video of a game's score and returns it as MP4 bytes. The public Shoot makes a
 * temporary file, has the private Shoot run ffmpeg on it, reads the result and deletes the file.
 * Roll draws the frames and writes them as raw pixels to ffmpeg's standard input. Trouble with
 * ffmpeg or the file ends in a warning and null.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using SkiaSharp;
using Zarn.Core;
using Zarn.League;
using Zarn.UI.Football;
using Zarn.UI.Posters;

namespace Zarn.Desktop;

/// <summary>
/// A film of a few seconds about a game's score: the scoreboard comes down between the two teams and counts through the quarters.
/// </summary>
internal sealed class GameFilm(TeamLook home, TeamLook away, IReadOnlyList<QuarterScore> quarters)
{
    private const int FramesPerSecond = 25;
    private const float PlateWidth = 324, PlateTop = 40;

    /// <summary>Lengths of the film's parts, in frames.</summary>
    private const int Still = 15, Fall = 10, PerQuarter = 28, End = 60;

    /// <summary>How long ffmpeg may take before it is killed. It needs far less.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);

    /// <summary>Arguments for ffmpeg. It encodes on one thread, which is enough and leaves the others to the game.</summary>
    private static readonly string[] _encoding =
        ["-threads", "1", "-c:v", "libx264", "-preset", "veryfast", "-tune", "stillimage", "-crf", "24", "-pix_fmt", "yuv420p", "-movflags", "+faststart"];

    /// <summary>The film's first frame.</summary>
    public GamePoster Poster { get; } = new(home, away);

    /// <summary>The film as an MP4; null when ffmpeg is missing or fails.</summary>
    public byte[]? Shoot()
    {
        string? file = null;
        try
        {
            // This creates an empty file, so ffmpeg needs -y to overwrite it.
            file = Path.GetTempFileName();
            Shoot(file);
            return File.ReadAllBytes(file);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or Win32Exception)
        {
            // Process.Start throws Win32Exception when it finds no ffmpeg; a failed encoding
            // arrives as an IOException.
            Logger.WarningLocal(LogCategory.Community, "No film of {0} at {1}: {2}", away.Code, home.Code, trouble.Message);
            return null;
        }
        finally
        {
            if (file is not null)
                File.Delete(file);
        }
    }

    private void Shoot(string file)
    {
        // Raw video has no header: size and channel order must match -s and -pix_fmt rgba below,
        // or ffmpeg would misread the frames.
        SKImageInfo frame = new((int)UI.Posters.Poster.Size.Width, (int)UI.Posters.Poster.Size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        string rate = FramesPerSecond.ToString(CultureInfo.InvariantCulture);
        ProcessStartInfo start = new("ffmpeg") { RedirectStandardInput = true, RedirectStandardError = true };
        foreach (string argument in (string[])
            ["-loglevel", "error", "-y", "-f", "rawvideo", "-pix_fmt", "rgba", "-s", $"{frame.Width}x{frame.Height}", "-r", rate, "-i", "pipe:0", .. _encoding, "-f", "mp4", file])
            start.ArgumentList.Add(argument);
        using Process camera = Process.Start(start)!;
        using CancellationTokenSource late = new(_patience);
        using CancellationTokenRegistration limit = late.Token.Register(camera.Kill);
        // Read while the frames are written, since ffmpeg could block on a full error pipe and
        // stop taking frames.
        Task<string> complaints = camera.StandardError.ReadToEndAsync();
        // Closing the stream tells ffmpeg that the film is over. Otherwise WaitForExit would last
        // until the time limit kills it.
        using (Stream film = camera.StandardInput.BaseStream)
            Roll(film, frame);
        camera.WaitForExit();
        if (camera.ExitCode != 0)
            throw new IOException(complaints.Result.Trim());
    }

    /// <summary>
    /// Four quarters make 15 + 10 + 4 * 28 + 60 = 197 frames, almost 8 seconds. Without quarters
    /// only the 15 still frames remain.
    /// </summary>
    private void Roll(Stream film, SKImageInfo frame)
    {
        using SKSurface surface = SKSurface.Create(frame);
        Poster.DrawAt(surface.Canvas, 0, 0, frame.Width);
        using SKImage backdrop = surface.Snapshot();
        Show(null, 0, Still);
        for (int number = 1; number <= quarters.Count; number++)
        {
            QuarterScore score = quarters[number - 1];
            ScorePlate plate = new(home, away, score.Home, score.Away, number > 4 ? "OT" : $"Q{number}");
            if (number == 1)
                Drop(plate);
            Show(plate, PlateTop, PerQuarter);
            if (number == quarters.Count)
                Show(plate with { Quarter = null }, PlateTop, End);
        }

        void Drop(ScorePlate plate)
        {
            // The square slows the fall towards its end: at 10 the plate's top is at -Box.Height,
            // at 5 a quarter of the way is left, at 1 a hundredth.
            for (int left = Fall; left > 0; left--)
                Show(plate, PlateTop - (PlateTop + plate.Box.Height) * left * left / (Fall * Fall), 1);
        }

        void Show(ScorePlate? plate, float top, int frames)
        {
            // The backdrop wipes out the plate of the previous call, so the poster itself is drawn
            // only once.
            surface.Canvas.DrawImage(backdrop, 0, 0, SKSamplingOptions.Default);
            plate?.DrawAt(surface.Canvas, (frame.Width - PlateWidth) / 2, top, PlateWidth);
            ReadOnlySpan<byte> pixels = surface.PeekPixels().GetPixelSpan();
            for (int left = frames; left > 0; left--)
                film.Write(pixels);
        }
    }
}

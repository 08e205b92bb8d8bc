/*
 * Turns the league's data into encoded pictures and films. Author, Cards and Game each build an
 * artwork, which Develop draws on a surface of its own and encodes. FaceOf and LookOf translate
 * the league's strings into the game's types and throw when a name is unknown.
 */
using SkiaSharp;
using Zarn.Engine;
using Zarn.League;
using Zarn.Localisation;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Pictures;
using Zarn.UI.Posters;

using Card = Zarn.League.World.Card;
using Color = Zarn.Engine.Drawing.Color;

namespace Zarn.Desktop;

/// <summary>Draws the pictures and films of the league's posts with the game's own drawing code.</summary>
internal sealed class Studio : IStudio
{
    private const int AuthorSide = 160, Quality = 88;

    public byte[] Author(string picture, string color) =>
        Develop(new AuthorPicture(picture, Color.Parse(color) ?? default), AuthorSide, SKEncodedImageFormat.Png);

    public byte[] Cards(Card left, Card middle, Card right)
    {
        // Created without being started: the main thread runs it while the caller blocks. An
        // exception is kept in the task and comes out at GetResult, on the caller's thread.
        Task<CardsPoster> poster = new(() =>
        {
            // The league may ask for a picture before the first screen has loaded the texts.
            LocalizationDB.Init();
            return new CardsPoster(FaceOf(left), FaceOf(middle), FaceOf(right));
        });
        MainThread.Post(() => poster.RunSynchronously(TaskScheduler.Default));
        return Develop(poster.GetAwaiter().GetResult(), Poster.Size.Width, SKEncodedImageFormat.Jpeg);
    }

    public (byte[] Picture, byte[]? Film) Game(GameCourse game)
    {
        GameFilm film = new(LookOf(game.Home), LookOf(game.Away), game.Quarters);
        // The picture doesn't depend on ffmpeg; only the film can be null.
        return (Develop(film.Poster, Poster.Size.Width, SKEncodedImageFormat.Jpeg), film.Shoot());
    }

    /// <summary>
    /// The height follows from the artwork's proportions: a box of 320 by 200 at width 160 becomes
    /// 100 high. Fractions of a pixel are cut off.
    /// </summary>
    private static byte[] Develop(Artwork artwork, float width, SKEncodedImageFormat format)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)width, (int)(width * artwork.Box.Height / artwork.Box.Width)));
        artwork.DrawAt(surface.Canvas, 0, 0, width);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(format, Quality);
        // Copies the bytes out before the native data is disposed.
        return data.ToArray();
    }

    private static CardFace FaceOf(Card card)
    {
        // Only the first ability is shown. Its value is a fraction that becomes a whole
        // percentage: 0.05 gives 5, and no ability gives 0.
        League.World.Ability? ability = card.Abilities.FirstOrDefault();
        return new()
        {
            Kind = Enum.Parse<CardKind>(card.CardType),
            FirstName = card.FirstName,
            LastName = card.LastName,
            Number = card.Number,
            Kit = new Kit(LookOf(card.Team)),
            Position = CardLocalizationHelper.GetShortPosition(Enum.Parse<CardPosition>($"{card.Pos}")),
            Level = card.Level,
            AbilityIcon = ModifiersDatas.GetIcon(ability is null ? null : Enum.Parse<AbilityType>(ability.Name)),
            Bonus = (int)Math.Round((ability?.Value ?? 0) * 100),
        };
    }

    private static TeamLook LookOf(string team) => TeamLooks.Find(team) ?? throw new ArgumentException($"No team {team}.");
}

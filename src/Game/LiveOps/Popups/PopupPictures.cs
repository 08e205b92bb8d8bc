/*
 * Gathers the pictures of one popup before it is shown, waiting five seconds at most. The static
 * Load starts the background and one front picture together, and each comes either from the game
 * itself or from the image manager. Images from the manager are collected in a list until Dispose,
 * which falls to whoever receives the result: the popup, or PopupTurns if it discards the set.
 */
using Zarn.Engine.Pictures;
using Zarn.SportsData;
using Zarn.UI.Football;
using Zarn.UI.Packs;
using Zarn.UI.Posters;

namespace Zarn.LiveOps.Popups;

/// <summary>The pictures of one popup. Those that don't load in time are left out.</summary>
internal sealed class PopupPictures : IDisposable
{
    private const string PacksOfAll = "packs", PacksOfTeam = "packs/";

    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5);

    private readonly List<LiveImage> _loaded = [];

    /// <summary>A picture that fills the popup.</summary>
    public Element? Background { get; private set; }

    /// <summary>A picture that fills the popup's upper half.</summary>
    public Element? Big { get; private set; }

    /// <summary>A picture above the title, if there is no big one.</summary>
    public Element? Small { get; private set; }

    public static async Task<PopupPictures> Load(PopupReferential content, ILiveImageManager images, CancellationToken cancellationToken)
    {
        PopupPictures pictures = new();
        using CancellationTokenSource late = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        Task<Element?> background = pictures.Load(content.BackgroundImage, images, late.Token);
        // Only one front picture is requested. If a big one is named but fails, the small one is
        // not tried.
        Task<Element?> front = pictures.Load(content.BigImage.IsValid ? content.BigImage : content.SmallImage, images, late.Token);
        // Ends when both are loaded, the time is up or the caller cancels. WhenAny itself doesn't
        // throw in any of these cases.
        await Task.WhenAny(Task.WhenAll(background, front), Task.Delay(_patience, Time.Provider, cancellationToken));
        // Makes a slow load give up and return null, while a finished one keeps its result. If the
        // background takes 1 second and the front 8, the popup gets only its background after 5.
        await late.CancelAsync();
        pictures.Background = await background;
        if (content.BigImage.IsValid)
            pictures.Big = await front;
        else
            pictures.Small = await front;
        return pictures;
    }

    public void Dispose()
    {
        foreach (LiveImage image in _loaded)
            image.Dispose();
        _loaded.Clear();
    }

    private async Task<Element?> Load(ImageReference reference, ILiveImageManager images, CancellationToken cancellationToken)
    {
        // A local name settles the matter: if it is unknown the result is null, even when a live
        // reference is given too.
        if (reference.IsLocal)
            return FindBuiltIn(reference.LocalReference);
        if (!reference.IsLive)
            return null;
        try
        {
            LiveImage image = await images.LoadZarnImageAsync(reference.LiveReference, cancellationToken);
            // Added before the texture is checked, so that an image without one is disposed as
            // well.
            _loaded.Add(image);
            if (image.Texture is { } texture)
                return new Image(texture) { Fit = Fit.Cover, Place = Place.Fill() };
        }
        catch (OperationCanceledException)
        {
            // Loading has taken too long, or the popup was cancelled.
        }
        Logger.WarningAll(LogCategory.FenwoldPopup, "Couldn't load image from fenwold popup: {0}", reference.LiveReference);
        return null;
    }

    /// <summary>
    /// The name "packs" gives the league's poster, and "packs/abc" the poster of the team found
    /// under "abc". Case matters in the prefix, and an unknown team gives null.
    /// </summary>
    private static Art? FindBuiltIn(string name) => name switch
    {
        PacksOfAll => Show(new LeagueBand()),
        _ when name.StartsWith(PacksOfTeam, StringComparison.Ordinal) && TeamLooks.Find(name[PacksOfTeam.Length..]) is { } team => Show(new TeamBand(team)),
        _ => null,
    };

    private static Art Show(PackBand band) => new(new PacksPoster(band), FenwoldPopup.BannerWidth);
}

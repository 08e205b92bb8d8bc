using Zarn.Store.Offers;

namespace Zarn.LiveOps.Popups;

/// <summary>Where the button of a popup leads.</summary>
public enum ELinkType
{
    Default = 0,
    External = 1,
    Reward = 2,
    ShopOffer = 3,
    Notifications = 4,
}

/// <summary>The situation in which a hint helps.</summary>
public enum EHintType
{
    None = 0,
    EventRegistration = 1,
    LiveEvent = 2,
    Modifier = 3,
    TeamBooster = 4,
    SwapPlayer = 5,
    CardDust = 6,
    CardLevelUp = 7,
}

/// <summary>The content that all popups of the back office have.</summary>
public record PopupReferential
{
    public bool Enabled { get; init; }

    public TextReference Title { get; init; } = new();

    public TextReference Body { get; init; } = new();

    public ImageReference BackgroundImage { get; init; } = new();

    public ImageReference BigImage { get; init; } = new();

    public ImageReference SmallImage { get; init; } = new();

    public Color BackgroundColor { get; init; }

    internal bool HasSamePictures(PopupReferential other) =>
        BackgroundImage == other.BackgroundImage && BigImage == other.BigImage && SmallImage == other.SmallImage;
}

/// <summary>A popup with news, often about the shop.</summary>
public sealed record NewsAndOfferPopup : PopupReferential
{
    public LinkReference Link { get; init; } = new();
}

/// <summary>A popup that asks the player for something.</summary>
public sealed record SurveyAndOfferPopup : PopupReferential
{
    public TextReference AcceptButtonText { get; init; } = new();

    public TextReference CloseButtonText { get; init; } = new();

    public LinkReference Link { get; init; } = new();

    public IReadOnlyList<PopupReward> Rewards { get; init; } = [];
}

/// <summary>A popup that explains something in the situation where it is needed.</summary>
public sealed record HintAndTipsPopup : PopupReferential
{
    public EHintType HintType { get; init; }

    public TextReference CloseButtonText { get; init; } = new();
}

/// <summary>A reward that a popup mentions. The popup itself doesn't give it.</summary>
public sealed record PopupReward(string ItemId = "", int Quantity = 0);

public sealed record LinkReference
{
    public string LinkUrl { get; init; } = "";

    public ELinkType LinkType { get; init; }

    public string LinkOfferId { get; init; } = "";

    public ShopPage ShopSubmenu { get; init; }
}

/// <summary>A text that the league's staff have written, or one of the game's texts. Both may hold tags and markup.</summary>
public sealed record TextReference
{
    public string RawText { get; init; } = "";

    /// <summary>The id of one of the game's texts: "0x" and hexadecimal digits.</summary>
    public string FerrowIdHex { get; init; } = "";

    /// <summary>Shown if this version of the game doesn't have that text.</summary>
    public string NoFerrowIdText { get; init; } = "";

    public bool IsValid => RawText.Length > 0 || FerrowIdHex.Length > 0;

    public TextData GetTextData() => string.IsNullOrWhiteSpace(FerrowIdHex) ? TextData.Markup(RawText) : TextData.Localized(FerrowIdHex).OrMarkup(NoFerrowIdText);
}

/// <summary>A picture from the league, or one that is part of the game. If both are given, the game's is used.</summary>
public sealed record ImageReference
{
    public string LiveReference { get; init; } = "";

    public string LocalReference { get; init; } = "";

    public bool IsLive => LiveReference.Length > 0;

    public bool IsLocal => LocalReference.Length > 0;

    public bool IsValid => IsLive || IsLocal;
}

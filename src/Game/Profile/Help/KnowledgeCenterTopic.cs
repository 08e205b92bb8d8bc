namespace Zarn.Profile.Help;

/// <summary>The categories of the help. Their order on the page is that of <see cref="KnowledgeTopics"/>.</summary>
public enum KnowledgeCenterCategory
{
    /// <summary>No category. For content that hasn't been given one yet.</summary>
    Invalid = 0,
    CardCollection = 1,
    JoinAClan = 2,
    LivePlay = 3,
    RegisterToEvents = 4,
}

/// <summary>A category of the help with its topics.</summary>
/// <param name="Category">The category.</param>
/// <param name="Title">Its name.</param>
/// <param name="Description">The text above its topics.</param>
/// <param name="MakePicture">Makes the picture for its card.</param>
/// <param name="SubSections">Its topics, in their order.</param>
public sealed record KnowledgeCenterTopic(KnowledgeCenterCategory Category, TextData Title, TextData Description, Func<Element> MakePicture, params IReadOnlyList<KnowledgeCenterSection> SubSections)
{
    /// <summary>The season week in which it opens; null if it is open.</summary>
    public int? AvailableWeek { get; init; }
}

/// <summary>A topic of the help.</summary>
/// <param name="Title">Its title.</param>
/// <param name="Description">The explanation.</param>
/// <param name="MakePicture">Makes its picture; null if it has none.</param>
public sealed record KnowledgeCenterSection(TextData Title, TextData Description, Func<Element>? MakePicture = null);

namespace Zarn.Profile.Help;

/// <summary>The categories of the help.</summary>
public enum KnowledgeCenterCategory { CardCollection, LivePlay, RegisterToEvents, JoinAClan }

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

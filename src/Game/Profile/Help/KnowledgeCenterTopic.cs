namespace Zarn.Profile.Help;

/// <summary>What one can read about.</summary>
public enum KnowledgeCenterCategory { CardCollection, LivePlay, RegisterToEvents, JoinAClan }

/// <summary>A category of the help, and the topics in it.</summary>
/// <param name="Category">Which one.</param>
/// <param name="Title">Its name.</param>
/// <param name="Description">What stands above its topics.</param>
/// <param name="MakePicture">Makes its picture, which stands in the middle of its card.</param>
/// <param name="SubSections">Its topics, in their order.</param>
public sealed record KnowledgeCenterTopic(KnowledgeCenterCategory Category, TextData Title, TextData Description, Func<Element> MakePicture, params IReadOnlyList<KnowledgeCenterSection> SubSections)
{
    /// <summary>The week in which it opens; absent for one that is open.</summary>
    public int? AvailableWeek { get; init; }
}

/// <summary>Something that is explained.</summary>
/// <param name="Title">What it is about.</param>
/// <param name="Description">The explanation.</param>
/// <param name="MakePicture">Makes what shows it; absent where no picture tells it.</param>
public sealed record KnowledgeCenterSection(TextData Title, TextData Description, Func<Element>? MakePicture = null);

namespace Zarn.Online.Notifications;

/// <summary>The envelope in which most of the league's notices put what they have to say.</summary>
public sealed record PlayerNotification<T>
{
    public string NotificationType { get; init; } = "";

    /// <summary>The space it happened in. What happens in another is none of our business.</summary>
    public Guid SpaceId { get; init; }

    public Guid SourceApplicationId { get; init; }

    public DateTime DatePosted { get; init; }

    public T? Content { get; init; }
}

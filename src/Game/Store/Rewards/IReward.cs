namespace Zarn.Store.Rewards;

/// <summary>Something that the player has got and that is shown with some ceremony.</summary>
public interface IReward
{
    /// <summary>Lower ones are shown first.</summary>
    int Priority { get; }
}

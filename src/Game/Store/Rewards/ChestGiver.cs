using Zarn.UI.Avatars;
using Zarn.UI.Pennants;

namespace Zarn.Store.Rewards;

/// <summary>The club whose chest has given a reward.</summary>
/// <param name="Pennant">Its pennant.</param>
/// <param name="Name">Its name.</param>
/// <param name="Best">The members who have filled the chest most, the best first.</param>
public sealed record ChestGiver(PennantLook Pennant, string Name, IReadOnlyList<(AvatarLook Face, string Name)> Best);

/*
 * Draws a debug window over the sanction and privilege managers of the current World. Its two
 * buttons start fetches and hand both tasks to the one _fetched answer, which shows how the
 * request went. The lists below don't come from that answer: they are read from the managers at
 * each draw, so they show what the managers hold then, whoever fetched it.
 */
using Zarn.Accounts;
using Zarn.Accounts.Sanctions;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's privileges and sanctions.</summary>
internal sealed class ImGuiSanction : ImGuiBaseDebugWindow
{
    private readonly Answer<Nothing> _fetched = new();

    public override string GetDebugName() => "Sanctions";

    protected override void ShowDebugUI()
    {
        (SanctionManager sanctions, PrivilegeManager privileges) = (World.Accounts.Sanctions, World.Accounts.Privileges);
        if (Gui.Button("Get Sanctions"))
            _fetched.Take(Nothing.Of(sanctions.Fetch(CancellationToken.None)));
        if (Gui.Button("Get Privileges"))
            _fetched.Take(Nothing.Of(privileges.Fetch(CancellationToken.None)));
        _fetched.Show();
        if (Gui.Header("Player Sanctions"))
        {
            // The row number is the id scope, so two sanctions of the same type, whose headers
            // read alike, still open and close separately as 0 and 1.
            int row = 0;
            foreach (Sanction sanction in sanctions.Sanctions)
                using (Gui.Id(row++))
                    if (Gui.Header($"{sanction.SanctionTypeId}"))
                        DisplaySanction(sanction);
        }
        if (!Gui.Header("Player Privileges"))
            return;
        // Goes through the declared values and not the player's own, so privileges that aren't
        // granted are listed too.
        foreach (EPrivilege privilege in Enum.GetValues<EPrivilege>())
        {
            Gui.Text($"Name : {privilege}");
            using (Gui.Indent())
                Gui.Text($"Is Granted : {privileges.HasPrivilege(privilege)}");
        }
        // Ids that map to no known privilege have no line of their own above, so they are shown
        // raw.
        foreach (Guid id in privileges.Privileges.Keys.Where(static id => PrivilegeManager.ToPrivilege(id) == EPrivilege.Unknown))
            Gui.Text($"Unknown to the game : {id}");
    }

    private static void DisplaySanction(Sanction sanction)
    {
        using Scope indent = Gui.Indent();
        SanctionDisplayValues values = sanction.DisplayValues;
        Gui.Text($"BehaviorName : {values.BehaviorName}");
        Gui.Text($"BehaviorDescription : {values.BehaviorDescription}");
        Gui.Text($"PrivilegeReasonName : {values.PrivilegeReasonName}");
        Gui.Text($"PrivilegeReasonDescription : {values.PrivilegeReasonDescription}");
        // Without an end it shows N/A, otherwise the round-trip form.
        Gui.Text($"Expire At : {(sanction.ExpiresAt is { } end ? $"{end:o}" : "N/A")}");
    }
}

/*
 * Asks for confirmation, then sends the report through IOtherManagers, whose IsReportable decides
 * whether the button can be pressed at first and again after a failure.
 */
using Zarn.Online;
using Zarn.UI.Overlays;

namespace Zarn.Results.Rankings;

/// <summary>The button that reports a manager's name, after a question. It works once for each manager.</summary>
internal sealed class ReportButton : Button
{
    private readonly Guid _profileId;
    private readonly IOtherManagers _managers;

    public ReportButton(Guid profileId, IOtherManagers managers) : base(Texts.Inspector_ReportName, ButtonKind.Quiet, ButtonSize.Main)
    {
        (_profileId, _managers) = (profileId, managers);
        Interactable = managers.IsReportable(profileId);
        Press = () => Forget(Ask());
    }

    private async Task Ask()
    {
        GenericModalPopup question = new GenericModalPopup(Texts.Report_Popup_Title, Texts.Report_Popup_Description, Texts.Report_Popup_Action)
            .AddConfirmAction(Texts.Report_Popup_Confirm)
            .AddCancelAction(Texts.Popup_No);
        // After a no, the button stays as it was and can be pressed again.
        if (!await question.Ask(this))
            return;
        // Switched off before sending, so a second press can't send another report meanwhile.
        // After a success it stays off.
        Interactable = false;
        OnlineAsyncResult sent = await _managers.ReportName(_profileId);
        if (sent.IsSuccess)
            return;
        // Asks anew instead of just switching on, since the manager may have stopped being
        // reportable while the report was under way.
        Interactable = _managers.IsReportable(_profileId);
        ErrorPopup.Show(sent.Error);
    }
}

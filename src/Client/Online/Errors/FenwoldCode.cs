namespace Zarn.Online.Errors;

/// <summary>What failed with back-office popups and messages.</summary>
public enum FenwoldCode
{
    FetchPopups = 0,
    UpdatePopupStatus = 1,
    FetchParameters = 2,
    FetchMessages = 3,
    FetchMessageData = 4,
    UpdateMessageStatus = 5,
}

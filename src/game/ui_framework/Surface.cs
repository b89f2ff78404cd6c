// Public members that the application's spine is written against; a type leaves this file when it gets its body.
using System.Collections;
using Quorix;

namespace Brevant
{
    /// The game's texts.
    public class MessageDataManager : Singleton<MessageDataManager>
    {
        /// Empty when there is none.
        public string GetMessage(string id) => throw null!;
        public string GetMessage<TEnum>(TEnum id) where TEnum : struct, Enum => throw null!;
        public string GetMessage<TEnum>(TEnum id, params object[] arguments) where TEnum : struct, Enum => throw null!;
        public IEnumerator LoadMessageData() { yield break; }
        public ErrorMessage GetErrorMessage(ErrorCode code, ErrorCode baseCode = ErrorCode.UNKNOWN) => throw null!;
    }

    public static class MessageId
    {
        public enum CommonData { ConfirmTitle = 4, AppUpdateConfirmMsg, TermsOfServiceUITitle, TermsOfServiceUICaption, InputError, UserNameErrorMessageNonInput, UserNameErrorMessageWordCountOver, ShopNotEnoughFormat = 31, ClearCacheConfirmTitle = 58, ClearCacheConfirmMsg = 59, ReturnTitleConfirmMsg = 60, AppQuitConfirmMsg = 61, ClearCacheThenReturnToTitleConfirmMessage = 154, ReturnToTitleDialogMessage = 186, PreDownloadBeginDialogMessage, PreDownloadSizeMessageFormat, PreDownloadDiscription, FirstPreDownloadBeginDialogMessage, FirstPreDownloadBeginDialogSubMessage }
    }
}

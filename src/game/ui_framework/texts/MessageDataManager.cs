using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The texts that code shows, and those of errors. The program carries a table of each; the asset server may have newer ones.</summary>
public class MessageDataManager : Singleton<MessageDataManager>
{
    readonly HashSet<string> m_Missing = [];
    MessageGenerateData? m_MessageData;

    [NonSerialized]
    ErrorMessageData m_ErrorData;

    protected override void Init()
    {
        m_MessageData = BuiltIn.Load<MessageGenerateData>("Message/MessageGeneratedData");
        m_ErrorData = BuiltIn.Load<ErrorMessageData>("Message/Error")!;
    }

    /// <summary>Returns an empty text for an unknown id, and logs that once.</summary>
    public string GetMessage(string id)
    {
        if (m_MessageData?.TryGetValue(id, out var message) == true)
            return message;
        if (m_Missing.Add(id))
            CommonLog.Asset.Error("there is no text {0}", id);
        return "";
    }

    public string GetMessage<TEnum>(TEnum id)
        where TEnum : struct, Enum => GetMessage(id.ToString());

    /// <summary>Returns the text with the arguments in its placeholders.</summary>
    public string GetMessage<TEnum>(TEnum id, params object[] arguments)
        where TEnum : struct, Enum => string.Format(GetMessage(id), arguments);

    /// <summary>A code without texts of its own takes those of the base code.</summary>
    public ErrorMessage GetErrorMessage(ErrorCode code, ErrorCode baseCode = ErrorCode.UNKNOWN)
    {
        m_ErrorData.TryGetMessage((int)baseCode, (int)code, out var message);
        return message;
    }

    /// <summary>Returns `UNKNOWN` when no error has this id.</summary>
    public ErrorCode GetErrorCode(string id, params object[] arguments)
    {
        m_ErrorData.TryGetCode(arguments.Length == 0 ? id : string.Format(id, arguments), out var code);
        return (ErrorCode)code;
    }

    /// <summary>Takes over the asset server's tables, where it has any.</summary>
    public IEnumerator LoadMessageData()
    {
        while (!ResourceManager.I.Initialized)
            yield return null;
        var texts = Load<MessageGenerateData>(MessageGenerateData.AssetsPath, data => m_MessageData = data);
        var errors = Load<ErrorMessageData>("MessageData/ErrorMessage", m_ErrorData.TryUpdate);
        yield return Future.WaitForCompletion(texts, errors);
    }

    static IFuture Load<T>(string path, Action<T> onLoaded)
        where T : class =>
        ResourceManager.I.IsListed(path)
            ? ResourceManager.I.Load<T>(path).ManualHandling().ObserveSuccess(onLoaded)
            : FutureHelper.Successed;
}

namespace Brevant;

/// <summary>The table of error texts: "Message/Error" comes with the program, "MessageData/ErrorMessage" with the bundles. Codes and ids are unique, and code 0 speaks for all that are missing.</summary>
public class ErrorMessageData : DataAsset
{
    long m_UnixTimestamp;
    List<ErrorMessage> m_List = [];
    Dictionary<int, ErrorMessage>? m_CodeToMessageDic;
    Dictionary<string, int>? m_IdToCodeDic;

    /// <summary>Finds the texts of `code`. A missing code gets those of `baseCode`, else those of code 0, but keeps its own number. Returns false when only the texts of code 0 were left.</summary>
    public bool TryGetMessage(int baseCode, int code, out ErrorMessage message)
    {
        m_CodeToMessageDic ??= m_List.ToDictionary(entry => entry.Code);
        if (m_CodeToMessageDic.TryGetValue(code, out message!))
            return true;
        var hasBase = m_CodeToMessageDic.TryGetValue(baseCode, out var source);
        source ??= m_CodeToMessageDic[0];
        message = new ErrorMessage
        {
            Id = source.Id,
            Code = code,
            RawTitle = source.RawTitle,
            RawMessage = source.RawMessage,
        };
        return hasBase && baseCode != 0;
    }

    public bool TryGetCode(string id, out int code)
    {
        m_IdToCodeDic ??= m_List.ToDictionary(entry => entry.Id, entry => entry.Code);
        return m_IdToCodeDic.TryGetValue(id, out code);
    }

    /// <summary>Replaces the texts by those of a newer table.</summary>
    public void TryUpdate(ErrorMessageData data)
    {
        if (m_UnixTimestamp >= data.m_UnixTimestamp)
            return;
        m_UnixTimestamp = data.m_UnixTimestamp;
        m_List = data.m_List;
        m_CodeToMessageDic = null;
        m_IdToCodeDic = null;
    }
}

/*
 * Fills the record cards found under the dialog, matching each to its texts and value by position
 * alone, and leaves closing to the action from Param.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What the user has done in all, a card for each.</summary>
public class UIProfileRecordDialog : AppStackableUI<UIProfileRecordDialog.Param>
{
    public const string AssetPath = "UI/UIProfileRecordDialog";
    const string CaptionKey = "ProfileRecordItem{0:D2}";
    const string ValueKey = "ProfileRecordFormat{0:D2}";

    public class Param : UIStacker.DefaultParam
    {
        public required Action OnButtonClose;
        public required UserGameRecord Record;
    }

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Inactive cards are counted too, since leaving one out would shift the cards after it to
        // the wrong record.
        var rows = Object.GetAllInChildren<UIProfileRecordItem>(inactiveToo: true);
        // Text keys count from 1 and values from 0: the first card uses ProfileRecordItem01,
        // ProfileRecordFormat01 and GetValue(0). The second text is itself a format that takes the
        // value.
        for (var i = 0; i < rows.Count; i++)
            rows[i]
                .Setup(Message(CaptionKey, i + 1), string.Format(Message(ValueKey, i + 1), m_Param.Record.GetValue(i)));
        yield break;
    }

    public void OnClickClose() => m_Param.OnButtonClose();

    protected override void OnBackKey() => OnClickClose();

    static string Message(string key, int number) => MessageDataManager.I.GetMessage(string.Format(key, number));
}

public class UIProfileRecordItem : Component
{
    Text m_Caption;
    Text m_Value;

    public void Setup(string caption, string value)
    {
        m_Caption.Value = caption;
        m_Value.Value = value;
    }
}

using System.Text;

namespace Brevant;

/// <summary>
/// A text that breaks its own lines: Latin words stay whole, closing marks and small kana never begin a line, opening brackets never end one.
/// `Value` reads with the line ends in it; it is broken anew from what was written whenever its box changes.
/// </summary>
public class HyphenationText : Text
{
    const string HYP_FRONT =
        ",)]｝、。）〕〉》」』】〙〗〟’”｠»ァィゥェォッャュョヮヵヶっぁぃぅぇぉっゃゅょゎ‐゠–〜ー?!！？‼⁇⁈⁉・:;。.";
    const string HYP_BACK = "(（[｛〔〈《「『【〘〖〝‘“｟«";
    const string HYP_LATIN = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789<>=/().,";

    /// <summary>The text as it was written.</summary>
    string m_Source = "";

    [NonSerialized]
    bool m_IsCreated;

    public override string Value
    {
        get => base.Value;
        set
        {
            m_Source = value ?? "";
            UpdateText();
        }
    }

    protected override void OnCreated()
    {
        m_IsCreated = true;
        Box.Resized += UpdateText;
        UpdateText();
    }

    protected override void OnDestroyed() => Box.Resized -= UpdateText;

    void UpdateText()
    {
        Wraps = false;
        base.Value = m_IsCreated ? GetFormatedText(m_Source) : m_Source;
    }

    string GetFormatedText(string msg)
    {
        var room = Box.Size.X;
        var space = SizeOf("m m").X - SizeOf("mm").X;
        var text = new StringBuilder();
        var line = 0f;
        foreach (var word in GetWordList(msg))
        {
            var newLine = word.LastIndexOf('\n');
            var width = word == " " ? space : SizeOf(word[(newLine + 1)..]).X;
            line = newLine >= 0 ? width : line + width;
            if (newLine < 0 && line > room && line > width)
            {
                text.Append('\n');
                line = width;
            }
            text.Append(word);
        }
        return text.ToString();
    }

    /// <summary>Splits a text into parts that must stay together. Tags belong to the word that they stand in or before, and have no width.</summary>
    internal List<string> GetWordList(string tmpText)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var prev = '\0';
        for (var i = AddTags(tmpText, 0, word); i < tmpText.Length; )
        {
            var cur = tmpText[i];
            word.Append(cur);
            var after = i + 1 + TagsLength(tmpText, i + 1);
            var next = after < tmpText.Length ? tmpText[after] : '\0';
            var endsHere =
                !IsLatin(cur) && HYP_BACK.Contains(prev)
                || !IsLatin(next) && !HYP_FRONT.Contains(next) && !HYP_BACK.Contains(cur);
            if (endsHere && next != '\0')
            {
                words.Add(word.ToString());
                word.Clear();
            }
            i = AddTags(tmpText, i + 1, word);
            prev = cur;
        }
        if (word.Length > 0)
            words.Add(word.ToString());
        return words;
    }

    int AddTags(string text, int at, StringBuilder word)
    {
        var length = TagsLength(text, at);
        word.Append(text, at, length);
        return at + length;
    }

    int TagsLength(string text, int at)
    {
        var end = at;
        while (ReadsTags && end < text.Length && text[end] == '<' && text.IndexOf('>', end) is > 0 and var close)
            end = close + 1;
        return end - at;
    }

    static bool IsLatin(char sign) => HYP_LATIN.Contains(sign);
}

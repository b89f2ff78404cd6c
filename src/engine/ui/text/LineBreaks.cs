using System.Text;

namespace Engine;

/// Where Japanese and Latin text may go on in the next line.
internal static class LineBreaks
{
    const string NeverFirst =
        "、。，．,.！？!?：；:;」』）)〕］]｝}〉》】”’ー〜～…‥・゛゜ゝゞヽヾ々％%‰℃°′″"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ｡､｣･ｰﾞﾟｧｨｩｪｫｬｭｮｯ";
    const string NeverLast = "「『（(〔［[｛{〈《【“‘￥¥＄$＃#｢";

    /// Two of the same stay together: they are one long sign.
    const string Doubled = "…‥―—〜～";

    /// From here on each sign stands for itself; before it lie the letters, digits and marks that form words.
    const int FirstWithoutWords = 0x2190;

    public static bool IsSpace(int sign) => sign is ' ' or '\u3000' or '\t';

    /// A sentence ends there.
    public static bool IsStop(int before, int after) => IsOneOf("。！？!?", before) && !IsOneOf("」』", after);

    /// A reader takes a breath there.
    public static bool IsPause(int before, int after) => IsOneOf("、。！？!?」』）", before);

    /// Something new begins there: hiragana end what came before. お and ご belong to what they honour.
    public static bool IsPhrase(int before, int after) =>
        IsPause(before, after) || IsHiragana(before) && before is not ('お' or 'ご') && !IsHiragana(after);

    static bool IsHiragana(int sign) => sign is >= 'ぁ' and <= 'ゟ';

    public static bool Allowed(int before, int after)
    {
        if (IsSpace(after) || after is '\u200D' or >= 0xFE00 and <= 0xFE0F or >= 0x3099 and <= 0x309A)
            return false;
        if (IsSpace(before))
            return true;
        if (before is '\u00A0' or '\u2060' or '\u200D' || after is '\u00A0' or '\u2060')
            return false;
        if (after == '…' && IsStop(before, after))
            return true;
        if (IsOneOf(NeverFirst, after) || IsOneOf(NeverLast, before) || before == after && IsOneOf(Doubled, before))
            return false;
        if (before == '-')
            return Rune.IsValid(after) && Rune.IsLetter(new Rune(after));
        return before >= FirstWithoutWords || after >= FirstWithoutWords;
    }

    static bool IsOneOf(string signs, int sign) => sign <= char.MaxValue && signs.Contains((char)sign);
}

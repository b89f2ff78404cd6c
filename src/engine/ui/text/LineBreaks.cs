using System.Text;

namespace Engine;

/// <summary>Where Japanese and Latin text may go on in the next line.</summary>
internal static class LineBreaks
{
    const string NeverFirst =
        "、。，．,.！？!?：；:;」』）)〕］]｝}〉》】”’ー〜～…‥・゛゜ゝゞヽヾ々％%‰℃°′″"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ｡､｣･ｰﾞﾟｧｨｩｪｫｬｭｮｯ";
    const string NeverLast = "「『（(〔［[｛{〈《【“‘￥¥＄$＃#｢";

    /// <summary>Hiragana after which a word may end: mostly particles.</summary>
    const string EndOfWord = "はがをにでともへての";

    /// <summary>Words that such a hiragana only begins or crosses.</summary>
    static readonly string[] Words =
    [
        .. (
            "はい はず はじ はな はや はこ はる はし はれ はん はら はよ はち はさ はり はま はみ はめ はと "
            + "はか はが がと がん がい がし がえ がう がる がり がら がき がさ がね がみ がて がわ がば にわ "
            + "にち にじ にも には にて にぎ にげ にが にね です でし でも では でき でる でん での でと でね "
            + "でで でこ とし とす とき とこ とて とも とは との とり とび とけ とま とな とお とち とう とっ "
            + "とか とど とつ とで とに とが とを とわ とん とく とじ とる とね とれ とめ とそ とぶ とば とづ "
            + "とだ もの もう もっ もし もら もど もち もん もも もり もく もた もと もよ もな もね もつ もれ "
            + "もみ もは へそ へん へや へり へる へは てい ては ても てが てき てる てた てん てく てみ てあ てお "
            + "てね てか てて てら てで てな のど のに ので のは のが のを のこ のり のせ のぞ のぼ のむ のん "
            + "のび のみ のと のも のね のだ のよ のば のの"
        ).Split(' '),
    ];

    /// <summary>Two of the same stay together: they are one long sign.</summary>
    const string Doubled = "…‥―—〜～";

    /// <summary>From here on each sign stands for itself; before it lie the letters, digits and marks that form words.</summary>
    const int FirstWithoutWords = 0x2190;

    public static bool IsSpace(int sign) => sign is ' ' or '\u3000' or '\t';

    /// <summary>A sentence ends there.</summary>
    public static bool IsStop(int before, int after) => IsOneOf("。！？!?", before) && !IsOneOf("」』", after);

    /// <summary>A reader takes a breath there.</summary>
    public static bool IsPause(int before, int after) =>
        IsOneOf("、。！？!?", before) || IsClosing(before) && !IsHiragana(after);

    static bool IsClosing(int sign) => IsOneOf("」』）", sign);

    /// <summary>Something new begins there: hiragana end what came before. お and ご belong to what they honour, まっ白 and まん中 are one word.</summary>
    public static bool IsPhrase(int before, int after) =>
        IsPause(before, after)
        || IsHiragana(before)
            && before is not ('お' or 'ご' or 'っ')
            && (before, after) is not ('ん', '中')
            && !IsHiragana(after)
            && !EndsName(before, after);

    /// <summary>A house has 館 or 屋 at the end of its name, as くるくる館 and あかり屋. After a particle they begin a word.</summary>
    static bool EndsName(int before, int after) =>
        after is '館' or '屋' && IsHiragana(before) && !IsOneOf(EndOfWord, before);

    static bool IsHiragana(int sign) => sign is >= 'ぁ' and <= 'ゟ';

    /// <summary>Whether a word goes on there, as far as its signs tell. Particles go with what they follow.</summary>
    public static bool IsInWord(int twoBefore, int before, int after)
    {
        if (!IsHiragana(after))
            return IsKatakana(before) && IsKatakana(after)
                || (IsKanji(before) || IsLatin(before)) && IsKanji(after)
                || before is 'お' or 'ご'
                || EndsName(before, after);
        if (!IsHiragana(before))
            return IsKatakana(before) || IsKanji(before) || IsLatin(before) || IsClosing(before);
        if (before is 'お' or 'ご' && !IsHiragana(twoBefore) || !IsOneOf(EndOfWord, before))
            return true;
        foreach (var word in Words)
            if (word[0] == before && word[1] == after)
                return true;
        return false;
    }

    static bool IsLatin(int sign) => sign <= char.MaxValue && char.IsAsciiLetterOrDigit((char)sign);

    static bool IsKatakana(int sign) => sign is >= 'ァ' and <= 'ヿ';

    static bool IsKanji(int sign) => sign is >= '一' and <= '鿿' or '々';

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

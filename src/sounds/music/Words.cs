using System.Text.RegularExpressions;

namespace Sounds;

/// <summary>
/// Words of a song as they are read and as they are sung: "窓(まど)のひかりは / ひとつずつ ともる" has two lines on the screen,
/// with kanji, and is sung in kana, one mora a note. は and へ that end a word are spoken わ and え.
/// </summary>
static partial class Words
{
    public static string[] Lines(string text) =>
        text.Split('/', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public static string Shown(string line) => Spaces().Replace(Reading().Replace(line, "$1"), " ").Trim();

    /// <summary>The kana of one mora each; ー stays on the vowel. う after o prolongs it, unless a space parts them.</summary>
    public static List<string> Morae(string text)
    {
        var sung = Particle().Replace(Reading().Replace(text, "$2"), particle => particle.Value == "は" ? "わ" : "え");
        List<string> morae = [];
        for (var i = 0; i < sung.Length; i++)
        {
            var kana = sung[i];
            if (!char.IsLetter(kana) && kana != 'ー')
                continue;
            var prolongs =
                kana == 'ー'
                || kana == 'う' && i > 0 && char.IsLetter(sung[i - 1]) && Kana.Read(morae[^1])[^1].Vowel == 'o';
            if (prolongs)
                morae.Add(morae[^1].TrimEnd('ー') + "ー");
            else if ("ゃゅょぁぃぅぇぉャュョァィゥェォ".Contains(kana))
                morae[^1] += kana;
            else
                morae.Add(kana.ToString());
        }
        return morae;
    }

    /// <summary>Kanji with their reading behind them.</summary>
    [GeneratedRegex(@"([\u4E00-\u9FFF々]+)\(([^)]*)\)")]
    private static partial Regex Reading();

    [GeneratedRegex(@"(?<=[\u3041-\u30FF])[はへ](?![\u3041-\u30FF])")]
    private static partial Regex Particle();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}

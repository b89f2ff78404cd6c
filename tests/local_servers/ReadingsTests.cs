/*
 * Learns readings from a few lines written with their kana, and checks how Read combines them with
 * a word list and with rules for letters and numbers.
 */
using LocalServers.Tables;

namespace Tests.LocalServers;

/// <summary>How voices read words for which nobody has written down a reading.</summary>
public class ReadingsTests
{
    /// <summary>
    /// 人 comes with three readings here: にん, ひと and じん. The list gives 手紙 as しゅし, yet てがみ from the
    /// lines has to win; 町田 is only in the list, and has to win over 町.
    /// </summary>
    static readonly Readings Readings = new(
        [
            ("手紙を、書きました。", "てがみを、かきました。"),
            ("町へ来たら、読むね。", "まちえきたら、よむね。"),
            ("だれも来ない町。", "だれもこないまち。"),
            ("人気の本。", "にんきのほん。"),
            ("人", "ひと"),
            ("人がいい。ひとがいい。", "じんがいい。ひとがいい。"),
            ("[UserName]さん、ようこそ。", "[UserName]さん、よーこそ。"),
        ],
        [("町田", "まちだ"), ("手紙", "しゅし")]
    );

    [Theory]
    [InlineData("町へ来たら、読むね。", "まちえきたら、よむね。")]
    [InlineData("だれも手紙を書きません", "だれもてがみをかきません")]
    [InlineData("町の人は来ない", "まちのひとわこない")]
    [InlineData("町の本、来たよ", "まちのほん、きたよ")]
    [InlineData("龍の手紙", "龍のてがみ")]
    [InlineData("町田の町", "まちだのまち")]
    [InlineData("YuukiとDJ", "ゆうきとでぃーじぇー")]
    [InlineData("Kyokko、ww", "きょっこ、わはは")]
    [InlineData("3080人と、0匹", "さんぜんはちじゅーひとと、ぜろ匹")]
    [InlineData("[UserName]さん、ようこそ。", "あなた、よーこそ。")]
    public void Words_are_learned_from_the_lines_that_have_a_reading(string text, string reading) =>
        Assert.Equal(reading, Readings.Read(text));
}

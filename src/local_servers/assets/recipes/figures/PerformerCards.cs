/*
 * Draws the pictures that belong to each performer as SVG and writes two XML prefabs for her
 * cheering screen. Files fetches one portrait for a performer and shares it between her drawings,
 * along with a stamp made of her colours and the portrait's stamp. The drawing methods return
 * whole SVG documents, and three of them place the same round portrait, which Disc makes. The
 * drawings are passed on as functions, so neither the SVG text nor the portrait's bytes are made
 * while the list is put together.
 */
using System.Net;
using System.Text;
using Brevant;
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// <summary>The grounds of each performer's cards on a profile and over her letters, her round icon, and the screen on which she cheers: her colour and her portrait.</summary>
sealed class PerformerCards : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Performers.SelectMany(performer =>
        {
            // The portrait is asked for on her background colour, and the one ContentFile serves
            // the profile, the icon and both letters.
            var portrait = PictureRecipe.Portrait(content, performer, "", PictureRecipe.Colour(performer.BgThemeColor));
            // A new colour or a new portrait changes this text and with it the stamp of all her
            // pictures, even of those that show no portrait.
            var stamp = $"{performer.ThemeColor} {performer.BgThemeColor} {portrait.Stamp}";
            // The text is drawn and turned into UTF-8 only when the content is read. Every file
            // made here is also marked CanWait, unlike the two prefabs below.
            ContentFile File(string name, Func<string> draw) =>
                new($"Textures/Pelloma/{performer.PellomaId}/{name}.svg", stamp, () => Encoding.UTF8.GetBytes(draw()))
                {
                    CanWait = true,
                };
            // Prefab paths and some picture names come from the game's own classes, so they follow
            // what the game asks for. In the letters only the note is encoded, as it can be a
            // performer's name; the words go into the SVG as they are, so a new text there must
            // already be fit for XML.
            return new[]
            {
                ContentFile.Text(
                    $"{UILiveRankingRewardList.GetCharaAssetPath(performer.PellomaId)}.xml",
                    Cheering(performer.PellomaId)
                ),
                ContentFile.Text(
                    $"{UILiveRankingRewardList.GetAssetPath(performer.PellomaId)}.xml",
                    $"""<Copy of="{UILiveRankingRewardList.AssetPath}" Rays.Color="#{performer.ThemeColor}"/>"""
                ) with
                {
                    IsBuiltIn = true,
                },
                File("Profile_ActorBase", () => Draw(performer, portrait)),
                File(UIAGiftMessageItem.BgName, () => DrawStage(performer)),
                File("CastBG", () => DrawGround(performer)),
                File("CastIcon", () => DrawIcon(performer, portrait)),
                File("RichLetter", () => DrawThanks(performer, portrait, "ありがとう！", performer.Name)),
                File("AGift_LiveInfo_Tutorial", () =>
                    DrawThanks(performer, portrait, "ライブで会おう！", "15分ごとに、始まります")
                ),
            };
        });

    /// <summary>
    /// The helper takes the folder and the file name apart, and both are built from the same
    /// CharaObjectName.
    /// </summary>
    static string Cheering(int performer) =>
        $"""
            <Copy of="UI/Effects/CheeringPerformer" ImageBundleHelper.m_PathName="{PellomaUtil.GetTexturePath(
                performer,
                UILiveRankingRewardList.CharaObjectName
            )}" ImageBundleHelper.m_FileName="{UILiveRankingRewardList.CharaObjectName}"/>
            """;

    /// <summary>
    /// The image has twice the pixels of its view, 1404 by 472 for 702 by 236. Disc is placed
    /// unscaled, so it fills 22 to 158 both ways, at the left of the card.
    /// </summary>
    static string Draw(Pelloma performer, ContentFile portrait) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1404" height="472" viewBox="0 0 702 236">
              <rect width="702" height="236" rx="36" fill="#{performer.BgThemeColor}"/>
              {Disc(performer, portrait)}
            </svg>
            """;

    /// <summary>The performer stands on the right of the picture.</summary>
    static string DrawStage(Pelloma performer) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1364" height="380" viewBox="0 0 682 190">
              <rect width="682" height="190" fill="#{performer.BgThemeColor}"/>
              <circle cx="536" cy="118" r="132" fill="#{performer.ThemeColor}"/>
              <g fill="#FFFFFF"><circle cx="398" cy="34" r="7"/><circle cx="424" cy="164" r="5"/><circle cx="652" cy="26" r="9"/><circle cx="668" cy="156" r="5"/></g>
            </svg>
            """;

    /// <summary>Behind her name over her medals.</summary>
    static string DrawGround(Pelloma performer) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1372" height="260" viewBox="0 0 686 130">
              <clipPath id="card"><rect width="686" height="130" rx="30"/></clipPath>
              <g clip-path="url(#card)">
                <rect width="686" height="130" fill="#{performer.BgThemeColor}"/>
                <circle cx="72" cy="68" r="104" fill="#{performer.ThemeColor}" fill-opacity=".35"/>
                <g fill="#FFFFFF"><circle cx="350" cy="26" r="7"/><circle cx="326" cy="108" r="5"/><circle cx="660" cy="20" r="8"/></g>
              </g>
            </svg>
            """;

    /// <summary>
    /// The view is cut to the white ring of Disc: its centre is 90 and its radius 68, so it starts
    /// at 90 - 68 = 22 and is 136 wide. Change the ring and these numbers have to follow.
    /// </summary>
    static string DrawIcon(Pelloma performer, ContentFile portrait) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="272" height="272" viewBox="22 22 136 136">{Disc(
                performer,
                portrait
            )}</svg>
            """;

    /// <summary>What she has to say to a player: a card with her face.</summary>
    static string DrawThanks(Pelloma performer, ContentFile portrait, string words, string note) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="640" height="720" viewBox="0 0 640 720" font-family="M PLUS 1" text-anchor="middle">
              <rect x="14" y="22" width="612" height="690" rx="36" fill="#28264A" fill-opacity=".25"/>
              <rect x="14" y="10" width="612" height="690" rx="36" fill="#FFF8E7"/>
              <rect x="40" y="36" width="560" height="638" rx="24" fill="none" stroke="#{performer.ThemeColor}" stroke-width="6" stroke-dasharray="22 14"/>
              <g transform="translate(86 52) scale(2.6)">{Disc(performer, portrait)}</g>
              <text x="320" y="580" font-size="64" font-weight="800" fill="#28264A">{words}</text>
              <text x="320" y="636" font-size="34" font-weight="600" fill="#{performer.ThemeColor}">{WebUtility.HtmlEncode(
                note
            )}</text>
            </svg>
            """;

    /// <summary>
    /// Makes a fragment and not a document, around the centre 90, 90: a white ring 6 wide, then her
    /// colour, then the portrait clipped to a radius of 62. The image runs from 28 to 152, just the
    /// clip's box. DrawThanks scales it by 2.6 and moves it by 86, which puts the centre at 86 +
    /// 234 = 320, the middle of a card 640 wide. The clip's id is fixed, so use it once in a
    /// document. The portrait's bytes are read here and embedded, and they must be PNG to match the
    /// declared type.
    /// </summary>
    static string Disc(Pelloma performer, ContentFile portrait) =>
        $"""
            <clipPath id="disc"><circle cx="90" cy="90" r="62"/></clipPath>
            <circle cx="90" cy="90" r="68" fill="#FFFFFF"/>
            <circle cx="90" cy="90" r="62" fill="#{performer.ThemeColor}"/>
            <g clip-path="url(#disc)"><image x="28" y="28" width="124" height="124" href="data:image/png;base64,{Convert.ToBase64String(
                portrait.Read()
            )}"/></g>
            """;
}

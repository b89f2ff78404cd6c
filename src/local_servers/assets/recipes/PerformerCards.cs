/*
 * Draws two SVG files for each performer, a wide card and a round icon. Files fetches her portrait
 * once and shares it between both, and Draw and DrawIcon each set the same Disc into a frame of
 * their own. The portrait's bytes are read only when one of the files is.
 */
using System.Text;
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// The ground of each performer's card on a profile, and her round icon: her colour and her portrait.
sealed class PerformerCards : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.Tables.Performers.SelectMany(performer =>
        {
            // The path is empty because this portrait is never listed as a file: it only lends its
            // bytes and its stamp.
            var portrait = PictureRecipe.Portrait(content, performer, "", PictureRecipe.Colour(performer.BgThemeColor));
            // The stamp names both colours and the portrait's own stamp, so it changes with
            // whatever the drawing takes from her.
            var stamp = $"{performer.ThemeColor} {performer.BgThemeColor} {portrait.Stamp}";
            ContentFile File(string name, Func<string> draw) =>
                new($"Textures/Pelloma/{performer.PellomaId}/{name}.svg", stamp, () => Encoding.UTF8.GetBytes(draw()));
            return new[]
            {
                File("Profile_ActorBase", () => Draw(performer, portrait)),
                File("CastIcon", () => DrawIcon(performer, portrait)),
            };
        });

    static string Draw(Pelloma performer, ContentFile portrait) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1404" height="472" viewBox="0 0 702 236">
              <rect width="702" height="236" rx="36" fill="#{performer.BgThemeColor}"/>
              {Disc(performer, portrait)}
            </svg>
            """;

    /// <summary>
    /// The view box runs from 22 to 158, which is the disc's centre of 90 with its outer radius of
    /// 68 on either side.
    /// </summary>
    static string DrawIcon(Pelloma performer, ContentFile portrait) =>
        $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="272" height="272" viewBox="22 22 136 136">{Disc(
                performer,
                portrait
            )}</svg>
            """;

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

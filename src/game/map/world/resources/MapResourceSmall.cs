/*
 * Gathers four small loaders of the map. `MapResourceFishing` loads its objects and gives them
 * out, while the other three have an empty `Assets` and only name `LaterPaths`. For those three
 * `Load` and `Wait` have nothing to do, and their one effect is on `PreDownloadList`, which is
 * empty in the opening.
 */
using Brevant;

namespace Brevant
{
    /// <summary>Performers on the map load these themselves.</summary>
    public class MapResourcePelloma(bool isOpening) : MapResourceLoader(isOpening)
    {
        public const string DownloadPath = "Map/Pelloma/";
        /// <summary>
        /// Public, as the code that loads the asset later must use the very path that was
        /// downloaded.
        /// </summary>
        public const string ObjectCirclePath = DownloadPath + "ObjectCircle";
        public const string PellomaAnimPath = DownloadPath + "MapPelloma";

        protected override IEnumerable<IMapAsset> Assets => [];
        protected override IEnumerable<string> LaterPaths => [ObjectCirclePath, PellomaAnimPath];
    }

    public class MapResourceFishing(bool isOpening) : MapResourceLoader(isOpening)
    {
        public const string DownloadPath = "Map/Fishing/";

        /// <summary>
        /// The getters go by place: 0 is the rod, 1 the float and 2 `Float_Alpha`, so the order
        /// must stay.
        /// </summary>
        readonly MapAsset<SceneObject>[] m_Objects = MapAsset<SceneObject>.All(
            DownloadPath,
            ["Rod", "Float", "Float_Alpha"]
        );

        public SceneObject? FishingRod => m_Objects[0].Value;
        public SceneObject? FishingFloat => m_Objects[1].Value;
        public SceneObject? FishingFloatAlpha => m_Objects[2].Value;

        protected override IEnumerable<IMapAsset> Assets => m_Objects;
    }

    /// <summary>Voices of the rank-up screen, which plays them by itself, and loads those of the other performers then.</summary>
    public class MapResourceSound(bool isOpening) : MapResourceLoader(isOpening)
    {
        public const string VoiceDownloadPath = "Audio/Voice/";

        /// <summary>The performers whose voices are there before the first rank-up.</summary>
        static readonly int[] s_First = [1, 2, 3, 7];

        protected override IEnumerable<IMapAsset> Assets => [];
        /// <summary>
        /// `D2` pads the id to two digits: 7 gives `Audio/Voice/GeneralRankUp_07_00`.
        /// </summary>
        protected override IEnumerable<string> LaterPaths =>
            s_First.Select(id => $"{VoiceDownloadPath}GeneralRankUp_{id:D2}_00");
    }
}

namespace Map.Scripts.Remake
{
    /// <summary>Digits and effect of the rank-up screen, which loads them by itself.</summary>
    public class MapResourceUI(bool isOpening) : MapResourceLoader(isOpening)
    {
        public const string RankFontDownloadPath = "Map/Textures/RankFonts/";
        /// <summary>
        /// A pattern for `string.Format`, not a finished name: digit 3 gives `rank_font_3`.
        /// </summary>
        public const string RankFontDownloadName = "rank_font_{0}";
        public const string EffectDownloadPath = "Map/Effect/";
        public static readonly string[] EffectDownloadFiles = ["ui_user_rank_up"];

        protected override IEnumerable<IMapAsset> Assets => [];
        /// <summary>
        /// Eleven paths: the digits 0 to 9 from the font folder, then the one effect from its own
        /// folder.
        /// </summary>
        protected override IEnumerable<string> LaterPaths =>
            Enumerable
                .Range(0, 10)
                .Select(digit => RankFontDownloadPath + string.Format(RankFontDownloadName, digit))
                .Concat(EffectDownloadFiles.Select(file => EffectDownloadPath + file));
    }
}

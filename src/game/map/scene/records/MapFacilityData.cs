using Brevant.Net;

namespace Brevant;

/// <summary>Looks of the rooms of shops.</summary>
public class MapFacilityData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();

    public StandIn[] StandIns = [];

    /// <summary>Who minds all shops of a kind while the story has called their keeper away.</summary>
    [Serializable]
    public class StandIn
    {
        public FacilityType FacilityType;

        /// <summary>The first and the last `MainEpisodeId` in which the keeper is away.</summary>
        public int From,
            Until;

        /// <summary>The name of the figure behind the counter.</summary>
        public string Clerk = "";

        /// <summary>What stands in the place of the shop's description.</summary>
        public string Comment = "";
    }
}

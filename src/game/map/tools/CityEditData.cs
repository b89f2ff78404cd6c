/*
 * Builds a list of towns from table rows given as text. Init has to come first to make the slots;
 * each call of Set then fills one, reading numbers the same way whatever the machine's language.
 */
using System.Globalization;

namespace Brevant;

/// <summary>Towns as somebody places them with the city editor.</summary>
public class CityEditData : DataAsset
{
    [Serializable]
    public class CityEditDataOnce
    {
        public int Id;
        public string CityName = "";
        public double Lat,
            Lng,
            LandingLat,
            LandingLng;
        public int ModelId,
            CityType;

        /// <summary>Left alone when towns are placed by themselves.</summary>
        public bool IsNoAuto;
    }

    CityEditDataOnce[] m_Data = [];

    /// <summary>
    /// Drops all earlier rows. The new slots are null until Set fills them, and an index outside 0
    /// to count - 1 throws there.
    /// </summary>
    public void Init(int count) => m_Data = new CityEditDataOnce[count];

    /// <summary>A row of a table. What is no number counts as 0.</summary>
    public void Set(
        int index,
        string id,
        string cityName,
        string lat,
        string lng,
        string landingLat,
        string landingLng,
        string modelId,
        string cityType,
        string isNoAuto
    ) =>
        m_Data[index] = new()
        {
            Id = Whole(id),
            CityName = cityName,
            Lat = Number(lat),
            Lng = Number(lng),
            LandingLat = Number(landingLat),
            LandingLng = Number(landingLng),
            ModelId = Whole(modelId),
            CityType = Whole(cityType),
            IsNoAuto = Whole(isNoAuto) == 1,
        };

    /// <summary>
    /// "1.5" or a number beyond int gives 0. IsNoAuto needs a 1, so "true" leaves it off.
    /// </summary>
    static int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// The point is the decimal mark: "35.5" gives 35.5, but "35,5" gives 355, as the comma only
    /// groups digits.
    /// </summary>
    static double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

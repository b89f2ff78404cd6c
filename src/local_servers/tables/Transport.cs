using Brevant.Net;
using Country;

namespace LocalServers.Tables;

/// <summary>How one gets from town to town: by rail between the stations, by air between the heliports.</summary>
sealed class Transport
{
    /// <summary>Degrees.</summary>
    const double BeforeLandmark = .0002;

    /// <summary>Metres from a town's middle to where the tables may have it, and its heliport.</summary>
    const double InTown = 300,
        NearTown = 1000;

    /// <summary>The number of all heliports in the table of facilities.</summary>
    public const int HeliportFacility = 15;

    public City[] Cities { get; }

    /// <summary>The cities that have a station.</summary>
    public City[] Stations { get; }

    /// <summary>Where the stations stand on the board of trains.</summary>
    public StationPlan Plan { get; }
    public StationRoute[] Routes { get; }
    public Heliport[] Heliports { get; }

    public Transport(Func<string, CsvTable> table)
    {
        Cities = ReadCities(table);
        Stations = [.. Cities.Where(city => city.IsCity)];
        Plan = new StationPlan(Stations);
        foreach (var (city, place) in Stations.Zip(Plan.Places))
            (city.Pos2dX, city.Pos2dY) = (place.X, place.Y);
        Routes = [.. Plan.Rails().Select((rail, i) => Route(i + 1, Stations[rail.From].Id, Stations[rail.To].Id))];
        Heliports = ReadHeliports(table("heliports"));
        for (var i = 0; i < Heliports.Length; i++)
        {
            var next = Heliports[(i + 1) % Heliports.Length];
            Heliports[i].ToHeliportId = next.Id;
            Heliports[i].OffsetLatLng = FlightView.South(Heliports[i], next);
        }
    }

    static City[] ReadCities(Func<string, CsvTable> table)
    {
        // Towns have all these shops: each would lose its row with one of them. Helicopters have places of their own.
        int[] shops =
        [
            .. table("facilities")
                .With(Enumerable.Range(1, HeliportFacility))
                .Rows.Select(row => row.Number("FacilityId"))
                .Where(shop => shop != HeliportFacility),
        ];
        HashSet<Town> towns = [];
        return table("cities")
            .Read<City>(
                (city, row) =>
                {
                    if (city.FacilityIds.Except(shops).Any())
                        throw row.ErrorIn("FacilityIds", "not all of which are shops of facilities.csv");
                    if (!towns.Add(Complete(city, row)))
                        throw row.Error("has the Latitude and Longitude of another town");
                }
            );
    }

    static StationRoute Route(int id, int from, int to) =>
        new()
        {
            Id = id,
            NamedAreaId1 = from,
            NamedAreaId2 = to,
            IntermediateNamedAreaIds = [from, to],
            EndAt = LandCells.Forever,
        };

    Heliport[] ReadHeliports(CsvTable table)
    {
        HashSet<int> flown = [];
        return table.Read<Heliport>(
            (heliport, row) =>
            {
                var town = Array.Find(Cities, city =>
                    city.Id == heliport.CityId && (city.LatLng.ToSpot() - heliport.LatLng.ToSpot()).Length < NearTown
                ) ?? throw row.Error("isn't near the town of its CityId");
                // The first one would only lead to the second.
                if (!flown.Add(heliport.CityId))
                    throw row.Error($"has the CityId of another heliport: {heliport.CityId}");
                heliport.Name = town.Name;
                heliport.TransportationType = TransportationType.Heliport;
                heliport.LocationSourceType = LocationSourceType.Heliport;
                heliport.FacilityId = HeliportFacility;
                heliport.EndAt = LandCells.Forever;
            }
        );
    }

    static Town Complete(City city, CsvRow row)
    {
        var at = city.LatLng.ToSpot();
        var town = LandCells.Facts.Towns.Find(town => (town.At - at).Length < InTown)
            ?? throw row.Error("has a Latitude and Longitude where the country has no town");
        city.LocationSourceType = LocationSourceType.City;
        city.ModelId = city.IsCity ? 1 : 2;
        // before the landmark in the middle of the square
        (city.LandingLatitude, city.LandingLongitude) = (city.Latitude - BeforeLandmark, city.Longitude);
        city.StationName = city.Name + "駅";
        city.StationLatitude = city.Latitude;
        city.StationLongitude = city.Longitude;
        return town;
    }
}

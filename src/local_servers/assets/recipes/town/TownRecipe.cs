using System.Globalization;

namespace LocalServers.Assets.Recipes;

/// <summary>The towns' frames, into which the game puts their facilities, and these facilities with their doors.</summary>
sealed class TownRecipe : IRecipe
{
    /// <summary>Large and small places in a frame. The first is that of cities: where no shop takes the last large place, an office stands there.</summary>
    static readonly (int Large, int Small, string Office)[] Frames = [(3, 4, "201102"), (1, 4, "")];

    /// <summary>Models by the numbers of the facilities' kinds, with the metres from the middle to the door.</summary>
    static readonly (string Model, int Door)[] Facilities =
    [
        ("AkariShop", 13),
        ("PostOffice", 13),
        ("Arcade", 13),
        ("HomeCentre", 14),
        ("Garage", 14),
        ("RouletteHall", 14),
        ("GeneralStore", 12),
        ("Heliport", 22),
    ];

    /// <summary>A metre of the country in the robot's world.</summary>
    const float Scale = .21f;

    /// <summary>Special buildings outside the towns: each of these offices has each of these things on its roof, in the building's own metres. However they turn, they fit between the streets.</summary>
    static readonly string[] Offices = ["OfficeRound1", "OfficeSteps1", "OfficeFlat1"],
        Roofs =

        [
            """<Copy of="Town/GreatBox1" LocalPosition="0 29 0" LocalScale="0.7 0.7 0.7"/>""",
            """<Copy of="Town/WheelRim" LocalPosition="0 35 0" LocalScale="0.65 0.65 0.65"/>""",
            """<Copy of="Town/Boat1" LocalPosition="0 25 0" LocalAngles="0 35 0" LocalScale="2.4 2.4 2.4"/>""",
        ];

    /// <summary>Makes the box as high as the robot.</summary>
    const string PostBoxScale = "0.6 0.6 0.6";

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Frames.Select(
                (frame, i) =>
                    Text($"Map/Dungeon/Outside/{i + 1}/Dungeon_Batched", Frame(frame.Large, frame.Small, frame.Office))
            ),
            .. Offices.SelectMany(
                (office, i) =>
                    Roofs.Select(
                        (roof, k) =>
                            Text(
                                $"Map/Dungeon/Outside/Building/201{i + 1}0{k + 1}",
                                $"""
                                <Transform with="BoxCollider" BoxCollider.IsTrigger="true" BoxCollider.Center="0 2 0" BoxCollider.Size="3 4 3">
                                  <Copy of="Town/{office}" LocalScale="0.17 0.17 0.17">{roof}</Copy>
                                </Transform>
                                """
                            )
                    )
            ),
            new("Map/Poi/Parts/PostBox.json", """{ "Shader": "MatCap" }""", () =>
                """{ "Shader": "MatCap" }"""u8.ToArray()
            ),
            Text(
                "Map/Poi/PostBox",
                $"""
                <Transform with="SphereCollider" SphereCollider.Radius="0.8" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
                  <Copy of="Town/Postbox1" LocalScale="{PostBoxScale}" Postbox1.MeshRenderer.Material="Map/Poi/Parts/PostBox"/>
                  <Particles Transform.LocalPosition="0 1.5 0" Material="Map/Effect/Spark" Recipe.Loops="true" Recipe.Rate="6" Recipe.Maximum="14" Recipe.From="Sphere" Recipe.FromSize="1.5 1.7 1.5" Recipe.Lifetime="0.8 1.4" Recipe.StartSpeed="0 0.2" Recipe.StartSize="0.3 0.6" Recipe.StartColorA="#FFC629" Recipe.StartColorB="#FFEFBE" Recipe.Force="0 1 0" Recipe.SizeOverLife="0 0, 0.3 1, 1 0"/>
                </Transform>
                """
            ),
            Text(
                "Map/Poi/Heliport",
                $"""
                <Transform>
                  {Model("Heliport")}
                  <Transform object="Hut" LocalPosition="-3.47 0 -3.15">{Model("HeliportHut")}</Transform>
                  {Helicopter}
                  <Transform object="Root"><Transform object="8"><Transform object="ActorPos01" LocalPosition="0 0.3 1.2"/></Transform></Transform>
                  <MapFacilityBehavior with="BoxCollider" BoxCollider.IsTrigger="true" BoxCollider.Center="0 1.5 0" BoxCollider.Size="6 4 6"/>
                </Transform>
                """
            ),
            .. Facilities.Select(
                (facility, i) => Text($"Map/Facility/Model/{i + 1}", Facility(facility.Model, facility.Door))
            ),
        ];

    /// <summary>It stands behind the robot's place on the pad, with a rotor that the wind turns.</summary>
    static string Helicopter =>
        $"""
            <Transform object="Helicopter" LocalPosition="0 0.06 -1.9" with="Animator">
              {Model("Helicopter")}
              <Transform object="Rotor" LocalPosition="0 2.06 0.21">{Model("HelicopterRotor")}</Transform>
              <States><State name="Turn" seconds="9" loops="true"><Move what="Rotor/Transform.LocalAngles.Y" keys="0 0, 9 360"/></State></States>
            </Transform>
            """;

    static ContentFile Text(string path, string text) => ContentFile.Text($"{path}.xml", text);

    static string Frame(int large, int small, string office)
    {
        string Slots(int count) => string.Concat(Enumerable.Repeat("<MapFacilityLocator/>", count));
        var last =
            office == ""
                ? "<MapFacilityLocator/>"
                : $"""<MapFacilityLocator with="MapCityBuilding" MapCityBuilding.m_ModelName="{office}"/>""";
        return $"""
            <Transform>
              <Transform object="Root">
                <Transform object="LargeFacility">{Slots(large - 1)}{last}</Transform>
                <Transform object="SmallFacility">{Slots(small)}</Transform>
                <Transform object="Station" active="false" with="BoxCollider" BoxCollider.IsTrigger="true" BoxCollider.Center="0 1.5 5" BoxCollider.Size="6 3 4">
                  {Model("Station", Clock)}
                </Transform>
              </Transform>
            </Transform>
            """;
    }

    static string Facility(string model, int door) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"""
            <Transform>
              {Model(model)}
              <MapFacilityBehavior LocalPosition="0 0 {(door + 6)
                * Scale:0.##}" with="BoxCollider" BoxCollider.IsTrigger="true" BoxCollider.Center="0 1.5 0" BoxCollider.Size="3 3 2.6"/>
            </Transform>
            """
        );

    /// <summary>It stands before the station's gable, in the building's own metres.</summary>
    const string Clock = """
        <TownClock LocalPosition="0 20.8 16.05">
          <Copy of="Town/ClockFace"/>
          <Copy name="m_HourHand" of="Town/ClockHand" LocalPosition="0 0 0.1" LocalScale="1.3 0.7 1"/>
          <Copy name="m_MinuteHand" of="Town/ClockHand" LocalPosition="0 0 0.2"/>
        </TownClock>
        """;

    static string Model(string name, string inside = "") =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"""<Copy of="Town/{name}" LocalScale="{Scale} {Scale} {Scale}">{inside}</Copy>"""
        );
}

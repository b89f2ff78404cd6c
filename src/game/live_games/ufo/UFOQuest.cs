namespace Brevant.Live.Service;

/// <summary>Which animals are looked for in a wave, where they begin, and how the saucers change places. Places count from 0.</summary>
/// <param name="target">Animals: "2,2".</param>
/// <param name="initialPlacement">The animal in each place: "0,2,0,3,2". An empty place keeps that of the wave before.</param>
/// <param name="shuffle">Pairs of places: "0 1,2 4".</param>
public sealed class UFOQuest(string target, string initialPlacement, string shuffle, UFOQuest? before = null)
{
    public readonly record struct Replace(int Target1, int Target2);

    public UfoInnerType[] Targets { get; } =
    [.. target.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ReadAnimal)];
    public UfoInnerType[] StartUFOArray { get; } =
    [
        .. initialPlacement
            .Split(',')
            .Concat(Enumerable.Repeat("", UFOService.UFO_COUNT))
            .Take(UFOService.UFO_COUNT)
            .Select((animal, place) => animal != "" ? ReadAnimal(animal) : before?.StartUFOArray[place] ?? default),
    ];
    public Replace[] Shuffle { get; } =
    [
        .. shuffle
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split(' '))
            .Select(pair => new Replace(int.Parse(pair[0]), int.Parse(pair[1]))),
    ];

    public UfoInnerType[] EndUFOArray
    {
        get
        {
            UfoInnerType[] animals = [.. StartUFOArray];
            foreach (var (one, other) in Shuffle)
                (animals[one], animals[other]) = (animals[other], animals[one]);
            return animals;
        }
    }

    /// <summary>The places of the animals that are looked for.</summary>
    public IEnumerable<int> TargetsAtStart => PlacesIn(StartUFOArray);
    public IEnumerable<int> TargetsAtEnd => PlacesIn(EndUFOArray);

    IEnumerable<int> PlacesIn(UfoInnerType[] animals) =>
        Enumerable.Range(0, animals.Length).Where(place => Targets.Contains(animals[place]));

    static UfoInnerType ReadAnimal(string number) => (UfoInnerType)int.Parse(number);
}

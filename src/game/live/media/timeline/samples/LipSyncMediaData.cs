/*
 * Holds one sample of a mouth's shape as five weights, each stored in 16 bits to keep the samples
 * small. Callers read and write floats through the properties, which convert on each access, so a
 * value read back may differ slightly from the one written. GetWeight and SetWeight reach the same
 * properties by number, for code that loops over the weights.
 */
namespace Quorix.Pelloma.Media;

/// <summary>The weights of the vowels' mouth shapes. The fields hold the bits of a `Half`, the properties convert.</summary>
[LiveData(205)]
public class LipSyncMediaData : MediaTrackData
{
    [Key(101)]
    public ushort HalfWeightAa;

    [Key(102)]
    public ushort HalfWeightE;

    [Key(103)]
    public ushort HalfWeightIh;

    [Key(104)]
    public ushort HalfWeightOh;

    [Key(105)]
    public ushort HalfWeightO;

    public float WeightAa
    {
        get => HalfBits.ToFloat(HalfWeightAa);
        set => HalfWeightAa = HalfBits.From(value);
    }
    public float WeightE
    {
        get => HalfBits.ToFloat(HalfWeightE);
        set => HalfWeightE = HalfBits.From(value);
    }
    public float WeightIh
    {
        get => HalfBits.ToFloat(HalfWeightIh);
        set => HalfWeightIh = HalfBits.From(value);
    }
    public float WeightOh
    {
        get => HalfBits.ToFloat(HalfWeightOh);
        set => HalfWeightOh = HalfBits.From(value);
    }
    public float WeightO
    {
        get => HalfBits.ToFloat(HalfWeightO);
        set => HalfWeightO = HalfBits.From(value);
    }

    /// <summary>
    /// Must match the cases of GetWeight and SetWeight, whose valid numbers are 0 to 4.
    /// </summary>
    public const int WeightCount = 5;

    /// <summary>The weights by number, in the order of the fields.</summary>
    public float GetWeight(int index) =>
        index switch
        {
            0 => WeightAa,
            1 => WeightE,
            2 => WeightIh,
            3 => WeightOh,
            _ => WeightO,
        };

    /// <summary>False when it is the same as before.</summary>
    public bool SetWeight(int index, float weight)
    {
        // Read back from the stored bits, so that both sides of the comparison at the end are
        // rounded alike.
        var before = GetWeight(index);
        switch (index)
        {
            case 0:
                WeightAa = weight;
                break;
            case 1:
                WeightE = weight;
                break;
            case 2:
                WeightIh = weight;
                break;
            case 3:
                WeightOh = weight;
                break;
            // Takes 4 and also any number out of range, just as GetWeight does, so the two agree
            // on which field they mean.
            default:
                WeightO = weight;
                break;
        }
        // Compares what is stored and not the argument: 0.5001 over a stored 0.5 gives false, as
        // halves near 0.5 are about 0.0005 apart.
        return GetWeight(index) != before;
    }
}

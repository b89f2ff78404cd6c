/*
 * Keeps the costume as one model file per part: the defaults, and the changes laid over them.
 * `SetDefaultCostume` comes first, since it empties both tables; changes then pile up until
 * `ResetCostume`. `MakeFile` joins the result with colons.
 */
using PartsType = Brevant.ModelCombine.PartsType;

namespace Brevant;

// Which files her model is made of.
public sealed partial class AvatarOrnament
{
    readonly Dictionary<PartsType, string> _defCostumeDic = [],
        _changeCostumeDic = [];

    public void SetDefaultCostume(string description)
    {
        _defCostumeDic.Clear();
        _changeCostumeDic.Clear();
        // If two files belong to the same part, the first one stays.
        if (description.Contains(':'))
            foreach (var file in description.Split(':'))
                _defCostumeDic.TryAdd(ModelCombine.ConvertParts(file), file);
    }

    /// <summary>Answers the new description of her whole model.</summary>
    public string ChangeCostume(string description) =>
        description.Contains(':') ? ChangeCostume(Array.ConvertAll(description.Split(':'), int.Parse)) : description;

    public string ChangeCostume(int[] ids)
    {
        foreach (var id in ids)
            _changeCostumeDic[ModelCombine.ConvertParts($"{id}")] = $"{id}";
        return MakeFile();
    }

    public bool isChangedCostume() => _changeCostumeDic.Count > 0;

    public string ResetCostume()
    {
        _changeCostumeDic.Clear();
        return MakeFile();
    }

    /// <summary>
    /// A changed file wins over the default one. Each part below `Max` must be in one of the
    /// tables, or the lookup throws.
    /// </summary>
    public string MakeFile() =>
        string.Join(
            ':',
            Enumerable
                .Range(0, (int)PartsType.Max)
                .Select(type => _changeCostumeDic.GetValueOrDefault((PartsType)type) ?? _defCostumeDic[(PartsType)type])
        );
}

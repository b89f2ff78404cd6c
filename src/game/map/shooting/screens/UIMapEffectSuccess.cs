/// <summary>"Freed!" in large letters.</summary>
public static class UIMapEffectSuccess
{
    /// <summary>`pieces`: how many pieces of a gift that is whole already a quick victory brings on top. None while the gift isn't whole: then its stamp is missing too.</summary>
    public static void Attach(SceneObject effect, bool isSpeedClear, int? pieces)
    {
        effect.ShowPart("Stamp", pieces is not null);
        effect.ShowPart("Speed", isSpeedClear);
        effect.ShowPart("Normal", !isSpeedClear);
        effect.ShowPart("Pieces", isSpeedClear && pieces is not null);
        effect.WritePart("Pieces/Number", $"+{pieces}");
    }
}

/// <summary>The enemy has gone, since the player wasn't quick enough.</summary>
public static class UIMapEffectEscape
{
    public static void Attach(SceneObject effect, string enemyType, string giftItemName)
    {
        effect.WritePart("EnemyType", enemyType);
        effect.WritePart("Name", giftItemName);
    }
}

/// <summary>A battle's notices have their parts below `Root`; each has those that it needs.</summary>
static class BattleNotice
{
    public static void WritePart(this SceneObject notice, string part, string value)
    {
        if (notice.Find($"Root/{part}")?.Get<Text>() is { } text)
            text.Value = value;
    }

    public static void ShowPart(this SceneObject notice, string part, bool isShown)
    {
        if (notice.Find($"Root/{part}") is { } found)
            found.ActiveSelf = isShown;
    }
}

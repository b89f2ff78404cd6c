using System.Reflection;

namespace Brevant;

/// A word for a value of an enum.
[AttributeUsage(AttributeTargets.Field)]
public class EnumDescriptionAttribute(string description) : Attribute
{
    public string Description => description;
}

public static class EnumExtensions
{
    public static string GetDescription(this Enum self) =>
        self.GetType().GetField(self.ToString())?.GetCustomAttribute<EnumDescriptionAttribute>()?.Description ?? self.ToString();

    /// The id of its message for a purpose: "RegionType_Kanto_Color".
    public static string GetMessageArgId(this Enum self, string arg) => $"{self.GetType().Name}_{self}_{arg}";
    /// Empty while there are no texts.
    public static string GetMessageArg(this Enum self, string arg) => MessageDataManager.IsValid() ? MessageDataManager.I.GetMessage(self.GetMessageArgId(arg)) : "";
    public static string GetMessageName(this Enum self) => self.GetMessageArg("Name");
}

/// <summary>An item that shows all enemies while it lasts.</summary>
public interface ISearchBoost;

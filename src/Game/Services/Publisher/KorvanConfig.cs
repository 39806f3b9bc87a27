namespace WindingKeep.Services;

/// <summary>
/// Values that the publisher sets remotely, for all players or for those in a test of variants. Each subclass declares some as
/// members; a member that isn't sent keeps its default.
/// </summary>
public abstract class KorvanConfig
{
    sealed class State
    {
        /// <summary>Not loaded without a publisher, so that the start of the game doesn't wait for a file.</summary>
        public ConfigResponse Answer = (PublisherEntrance.Current.HasAddress ? KDataPool.Instance.GetOrDefault<ConfigResponse>(Key) : null) ?? new ConfigResponse();
        public readonly KConcurrentDict<Type, KorvanConfig> Made = new();
        public ExecState UpdateFromNet;
        public Action? OnUpdateFromNet;

        /// <summary>Returns the same instance to all threads that ask at the same time.</summary>
        public KorvanConfig Make<T>() where T : KorvanConfig, new() => Made.ComputeIfAbsent(typeof(T), () => KorvanConfig.Make<T>(Answer)).Item2!;
    }

    const string Key = "KORVAN_CONFIG_VER_2_";

    static readonly WorldLocal<State> states = new(static () => new State());

    public static ConfigResponse Answer => states.Value.Answer;

    /// <summary>How far the request for new values has come in this run of the game.</summary>
    public static ExecState UpdateFromNet
    {
        get => states.Value.UpdateFromNet;
        internal set => states.Value.UpdateFromNet = value;
    }

    public static event Action OnUpdateFromNet
    {
        add => states.Value.OnUpdateFromNet += value;
        remove => states.Value.OnUpdateFromNet -= value;
    }

    /// <summary>The test of variants that the player takes part in. Null if there is none.</summary>
    public static string? RunningAbTesting => Answer.runningAbTesting;

    /// <summary>The player's variants, like "shop_layout:2_bonus:True".</summary>
    public static string AbTestingString =>
        Answer.abTestingFields.Count == 0 ? "" : string.Join('_', Answer.TestingConfigs().Select(static value => $"{value.Key}:{TextOf(value.Value)}"));

    static string TextOf(JsonElement? value) => value is not { } known ? "" : known.ValueKind switch
    {
        JsonValueKind.True => bool.TrueString,
        JsonValueKind.False => bool.FalseString,
        JsonValueKind.Number when known.TryGetDecimal(out var number) => number.ToString(),
        _ => known.ToString(),
    };

    /// <summary>Returns the current values. An instance that was fetched before new values came keeps the old ones.</summary>
    public static T Instance<T>() where T : KorvanConfig, new()
    {
        var state = states.Value;
        return (T)(state.Made.TryGetValue(typeof(T), out var made) ? made : state.Make<T>());
    }

    static T Make<T>(ConfigResponse answer) where T : KorvanConfig, new()
    {
        if (answer.configs.Count == 0) return new T();
        try
        {
            return Json.Read<T>(Json.Write(answer.configs.Where(static value => value.Value.ValueKind != JsonValueKind.Null).ToDictionary())) ?? new T();
        }
        catch (JsonException wrong)
        {
            World.Current.Log.Error($"The publisher's values do not fit {typeof(T).Name}: {wrong.Message}");
            return new T();
        }
    }

    /// <summary>Replaces all earlier values.</summary>
    public static void Save(ConfigResponse answer)
    {
        var state = states.Value;
        (state.Answer, state.UpdateFromNet) = (answer, ExecState.Succeed);
        state.Made.Clear();
        KDataPool.Instance.Save(Key, answer);
        state.OnUpdateFromNet?.Invoke();
    }
}

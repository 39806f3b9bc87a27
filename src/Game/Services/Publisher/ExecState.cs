namespace WindingKeep.Services;

public enum ExecState { NotStarted, Processing, Succeed, Failed }

@echo off
rem Builds the game and starts it. Saves and settings lie in .data.
dotnet build "%~dp0src\Game.Desktop" -c Release -v quiet -nologo || exit /b 1
dotnet "%~dp0src\Game.Desktop\bin\Release\net10.0\rustland.dll" --data "%~dp0.data" %*
